/*
 * Offers an administrator a button that forgets a guest, as soon as the search text looks like a
 * telephone number, and asks for confirmation first.
 */
import { UserX } from 'lucide-react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, confirm } from '@/core/ui'
import { useForgetGuest } from './useForgetGuest'

/**
 * "+48 601-202-303" passes with 11 digits; "12,5" fails on the comma and "407" on its length.
 */
const isPhone = (text: string) => /^[+\d\s()./-]+$/.test(text) && text.replaceAll(/\D/g, '').length >= 9

/** For a guest who asks to be forgotten: once his orders were found by his telephone number. */
export function ForgetGuest({ search }: { search: string }) {
  const { t } = useLanguage()
  const { currentOrganization, isAdministrator } = useOrganization()
  const forget = useForgetGuest(currentOrganization?.id)
  const phone = search.trim()
  // Stands below the hooks, which React must call in the same order on every render.
  if (!isAdministrator || !isPhone(phone)) return null
  const ask = async () => {
    const isSure = await confirm({
      title: t('posHistory.forgetQuestion', { phone }),
      text: t('posHistory.forgetText'),
      action: t('posHistory.forget'),
    })
    // The number is the one this render captured, so it matches the one in the question.
    if (isSure) forget.mutate(phone)
  }
  return (
    <Button className="justify-self-start" icon={UserX} disabled={forget.isPending} onClick={ask}>
      {t('posHistory.forget')}
    </Button>
  )
}
