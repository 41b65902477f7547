import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { formatClock, getPolishToday, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { brandingOf } from '../../shared/branding'
import type { LoyaltyProgram } from '../../shared/useLoyaltyProgram'
import type { CampaignForm } from './campaignForm'
import './lockScreen.css'

/** The message as it arrives on a customer's phone. */
export function LockScreen({ form, program }: { form: CampaignForm; program: LoyaltyProgram }) {
  const { t, locale } = useLanguage()
  // Kept in state so that the clock doesn't jump with each typed letter.
  const [opened] = useState(() => Date.now())
  // An empty title or body gives way to its label through ||. The hour uses ??, so only null or
  // undefined brings the clock of opening.
  const { title, body, day, time } = useWatch({ control: form.control })
  const { logo_url, primary_color } = brandingOf(program.branding)
  return (
    <div className="loyalty-lock">
      <p>{writeDay(day || getPolishToday(), locale, { weekday: true, year: false })}</p>
      <b>{time ?? formatClock(opened)}</b>
      <article>
        {logo_url ? <img src={logo_url} alt="" /> : <i style={{ background: primary_color }} />}
        <h3>{title || t('loyalty.campaigns.messageTitle')}</h3>
        <small>{t('loyalty.campaigns.now')}</small>
        <p>{body || t('loyalty.campaigns.body')}</p>
      </article>
    </div>
  )
}
