/*
 * Offers a button that deletes a membership after a confirmation. The confirmed id goes to
 * eraseMember, and success shows a notice and leaves for the member list, since the profile on
 * screen no longer has anything to show.
 */
import { Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { failureOf } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'
import { Button, confirm, notify, Section } from '@/core/ui'
import { MEMBERS } from '../../shared/paths'
import { eraseMember } from './useMember'

/** For a guest who asks to be forgotten. */
export function EraseMember({ id, name }: { id: string; name: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  // The first key is the beginning of the one useMembers builds, so it covers the list in each
  // search, order and page.
  const erase = useChange(eraseMember, {
    renews: [['loyalty-memberships'], ['loyalty-stats']],
    done: () => {
      notify.success(t('loyalty.profile.erased'))
      void navigate(MEMBERS)
    },
    failed: failureOf,
  })
  const ask = async () => {
    const isSure = await confirm({
      title: t('loyalty.profile.eraseQuestion', { name }),
      text: t('loyalty.profile.eraseText'),
      action: t('loyalty.profile.erase'),
    })
    // Nothing is sent unless the question was answered with yes.
    if (isSure) erase.mutate(id)
  }
  return (
    <Section className="mt-6" title={t('loyalty.profile.erase')}>
      <Button variant="danger" icon={Trash2} disabled={erase.isPending} onClick={ask}>
        {t('loyalty.profile.erase')}
      </Button>
    </Section>
  )
}
