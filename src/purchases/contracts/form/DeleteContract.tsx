/*
 * Offers the deletion of a contract and carries it out after a confirmation. The order matters:
 * only when the deletion has succeeded is it reported, the contract data renewed and the page left
 * for the list. A failure is logged and reported, and the user stays where he is.
 */
import { Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { useLanguage } from '@/core/texts'
import { Button, confirm, notify, Section } from '@/core/ui'
import { CONTRACTS } from '../kinds'
import { deleteContract, useRenewContracts } from './useContractRecord'

export function DeleteContract({ id }: { id: string }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const renew = useRenewContracts()
  const remove = async () => {
    const isMeant = await confirm({
      title: t('serviceContracts.deleteConfirmTitle'),
      text: t('serviceContracts.deleteConfirmDescription'),
      action: t('serviceContracts.deleteContract'),
    })
    // Closing the question without a yes ends here, with nothing deleted and no message.
    if (!isMeant) return
    try {
      await deleteContract(id)
    } catch (error) {
      console.error('Error deleting contract:', error)
      // The return keeps the success message, the renewal and the way to the list from following a
      // failed deletion.
      return void notify.error(t('serviceContracts.errorDeletingContract'))
    }
    notify.success(t('serviceContracts.contractDeleted'))
    // Comes after the awaited deletion, as data renewed earlier could still contain the contract.
    renew(id)
    void navigate(CONTRACTS)
  }
  return (
    <Section title={<span className="text-red">{t('serviceContracts.deleteContract')}</span>}>
      <p className="mb-4 text-soft">{t('serviceContracts.deleteContractDescription')}</p>
      <Button variant="danger" icon={Trash2} onClick={remove}>
        {t('serviceContracts.deleteContract')}
      </Button>
    </Section>
  )
}
