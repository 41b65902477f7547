/*
 * Finishes a platform's sign-in inside the small window and shows how it went. The address is
 * handed in once on arrival; the answer is either an outcome, passed to LinkWindow, or a list of
 * restaurants, from which a press leads to a second request and a new answer.
 */
import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Row, Rows } from '@/core/ui'
import { LinkWindow } from '../../menu/link/LinkWindow'
import { chooseRestaurant, finishSignIn, type Restaurant, type Step } from './finishSignIn'

/** Where the sign-in of a platform sends its window. Who has several restaurants there chooses one. */
export default function LinkedPage() {
  const { t } = useLanguage()
  const [step, setStep] = useState<Step | null>(null)
  // A ref and not state: it changes at once and without a render, so an effect that React runs
  // twice in development finds it set.
  const isBegun = useRef(false)
  useEffect(() => {
    // what stands in the address is good once
    if (isBegun.current) return
    isBegun.current = true
    void finishSignIn(window.location.search).then(setStep)
  }, [])
  const choose = (restaurant: Restaurant) => {
    // Takes the list away before the request goes out, so a second restaurant cannot be pressed
    // meanwhile.
    setStep(null)
    void chooseRestaurant(window.location.search, restaurant).then(setStep)
  }
  return (
    <LinkWindow outcome={step && 'status' in step ? step : null} news="delivery-linked">
      {step && 'restaurants' in step && (
        <>
          <h1>{t('directLinks.which')}</h1>
          <Rows aria-label={t('directLinks.which')}>
            {step.restaurants.map((restaurant) => (
              <Row key={restaurant.id} title={restaurant.name} onOpen={() => choose(restaurant)} />
            ))}
          </Rows>
        </>
      )}
    </LinkWindow>
  )
}
