/*
 * Tells the user that the password has been changed and opens the dashboard when the countdown is
 * over.
 */
import { CircleCheck } from 'lucide-react'
import { useCallback } from 'react'
import { useNavigate } from 'react-router'
import { RedirectCountdown } from '@/auth'
import { useLanguage } from '@/core/texts'
import { AlertDialog, AlertDialogContent, AlertDialogDescription, AlertDialogHeader, AlertDialogTitle } from '@/core/ui'

/** Stands in front of the page until it leads to the dashboard. */
export function PasswordChanged() {
  const { t, count } = useLanguage()
  const navigate = useNavigate()
  // Stays the same function between renders as long as `navigate` does, so RedirectCountdown is
  // not handed a new onOver each time this renders.
  const goOn = useCallback(() => void navigate('/dashboard'), [navigate])
  // `open` is fixed and no handler listens for closing, so the dialog stays until its parent no
  // longer renders it, which the move to the dashboard brings about.
  return (
    <AlertDialog open>
      <AlertDialogContent>
        <AlertDialogHeader>
          <AlertDialogTitle className="flex items-center gap-2">
            <CircleCheck aria-hidden className="text-herb" />
            {t('settings.redirect.title')}
          </AlertDialogTitle>
          <AlertDialogDescription>{t('settings.redirect.text')}</AlertDialogDescription>
        </AlertDialogHeader>
        <RedirectCountdown
          label={(left) => t('settings.redirect.left', { seconds: count(left, 'settings.redirect.seconds') })}
          onOver={goOn}
        />
      </AlertDialogContent>
    </AlertDialog>
  )
}
