/*
 * Offers one button for each branch in targets and copies the given rules to the one that is
 * pressed. The write itself, its messages and the refusal of an empty list of rules are in
 * useCopyRules, so this dialog only picks the target and closes after a success.
 */
import { inBold, useLanguage } from '@/core/texts'
import { Button, Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/core/ui'
import { type GoogleConnection, placeName } from '../connection/useGoogleReviewsCredentials'
import { type ReplyRule, useCopyRules } from './useReplyRules'

export function CopyRulesDialog({
  rules,
  place,
  targets,
  onClose,
}: {
  /**
   * Bound to the copy when the dialog renders. A press supplies nothing but the target's id.
   */
  rules: readonly ReplyRule[]
  place: string
  targets: readonly GoogleConnection[]
  onClose: () => void
}) {
  const { t } = useLanguage()
  // While a copy runs, isPending disables the button of each target, so a second branch cannot be
  // chosen midway. A failed copy leaves the dialog open for another try: the empty rejection
  // handler on the button keeps mutateAsync from ending in an unhandled rejection.
  const copy = useCopyRules(rules)
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('googleReviews.rules.copyTitle')}</DialogTitle>
          <DialogDescription>{inBold(t('googleReviews.rules.copyText', { place: `**${place}**` }))}</DialogDescription>
        </DialogHeader>
        {targets.length === 0 ? (
          <p>{t('googleReviews.rules.noTargets')}</p>
        ) : (
          <div className="grid gap-2">
            {targets.map((target) => (
              <Button
                key={target.id}
                disabled={copy.isPending}
                onClick={() => copy.mutateAsync(target.id).then(onClose, () => {})}
              >
                {placeName(target)}
              </Button>
            ))}
          </div>
        )}
      </DialogContent>
    </Dialog>
  )
}
