import { useEffect } from 'react'
import { useNavigate, useParams } from 'react-router'
import { Spinner } from '@/core/ui'
import { followReferral } from './followReferral'

/** What partners hand out leads here. */
export default function ReferralRedirect() {
  const { code = '' } = useParams()
  const navigate = useNavigate()
  useEffect(() => {
    let isShown = true
    void followReferral(code).then((next) => {
      if (!isShown) return
      // in its place: the way back leads out of here, not into it again. The home page is a document of its own
      if (next === '/') window.location.replace(next)
      else void navigate(next, { replace: true })
    })
    return () => void (isShown = false)
  }, [code, navigate])
  return (
    <div className="grid h-dvh place-items-center">
      <Spinner />
    </div>
  )
}
