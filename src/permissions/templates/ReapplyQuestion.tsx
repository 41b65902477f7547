/*
 * Asks whether a changed template is saved alone or together with the rights of the people who
 * have it. It appears as soon as a question is passed in and hands the choice back through that
 * question's answer function. Dismissing the dialog answers null, which EditTemplate takes as not
 * saving.
 */
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  useLast,
} from '@/core/ui'
import { mostNamed } from './useTemplateChanges'

/** What is saved: the template alone, or with it the rights of those who have it. */
export type Answer = 'template' | 'users' | null

/**
 * The count is separate from users, and the dialog names people only while the count is at most
 * mostNamed.
 */
export interface Asked {
  count: number
  users: { id: string; full_name: string | null }[]
  answer: (answer: Answer) => void
}

export function ReapplyQuestion({ asked }: { asked: Asked | null }) {
  const { t, count } = useLanguage()
  // When asked turns null the dialog is told to close, while its text still comes from the last
  // question. Before the first question there is nothing to show.
  const last = useLast(asked)
  if (!last) return null
  const { answer, users } = last
  return (
    <Dialog open={Boolean(asked)} onOpenChange={(open) => !open && answer(null)}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('permissionTemplates.updateUsersTitle')}</DialogTitle>
          <DialogDescription>
            {t('permissionTemplates.updateUsersDescription', {
              people: count(last.count, 'permissionTemplates.people'),
            })}
          </DialogDescription>
        </DialogHeader>
        {last.count <= mostNamed && (
          <ul className="list-disc pl-5">
            {users.map(({ id, full_name }) => (
              <li key={id}>{full_name || t('permissionTemplates.noName')}</li>
            ))}
          </ul>
        )}
        <DialogFooter>
          <Button onClick={() => answer('template')}>{t('permissionTemplates.updateTemplateOnly')}</Button>
          <Button variant="primary" onClick={() => answer('users')}>
            {t('permissionTemplates.updateTemplateAndUsers')}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
