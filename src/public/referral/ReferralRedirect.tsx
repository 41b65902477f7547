import { useEffect } from 'react'
import { useNavigate, useParams } from 'react-router'
import { rememberReferral } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { Spinner } from '@/core/ui'

/** Where the visitor goes on. The code of an active partner is kept for a month, in case he signs up. */
async function follow(code: string): Promise<'/' | '/auth'> {
  try {
    const [partner] = (await fetchData(backendClient.call('find_referral_partner', { p_referral_code: code }))) ?? []
    if (partner?.status !== 'active') {
      console.log(partner ? 'Partner not active:' : 'Invalid referral code:', code)
      return '/'
    }
    rememberReferral(partner.referral_code)
    console.log('Referral tracked:', partner.referral_code)
  } catch (error) {
    console.error('Error tracking referral:', error)
  }
  return '/auth'
}

/** What partners hand out leads here. */
export default function ReferralRedirect() {
  const { code = '' } = useParams()
  const navigate = useNavigate()
  useEffect(() => {
    let isShown = true
    // in its place: the way back leads out of here, not into it again
    void follow(code).then((next) => isShown && navigate(next, { replace: true }))
    return () => void (isShown = false)
  }, [code, navigate])
  return (
    <div className="grid h-dvh place-items-center">
      <Spinner />
    </div>
  )
}
