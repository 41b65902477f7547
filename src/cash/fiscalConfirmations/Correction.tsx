/*
 * Edits of the amount and the photos gather in local state here and reach the backend in one
 * saveCorrection call when the save button is pressed. CorrectionForm holds three pieces of state:
 * the amount as text, the references of stored photos to drop, and the new files to add.
 * Comparison reads the amount live against the till's figure, while Chosen frames stored and new
 * photos alike. After a save the caller is told through onSaved, and the dialog closes only when
 * no photo was left behind.
 */
import { shortDay } from '@/core/dates'
import { Upload, X } from 'lucide-react'
import { useState } from 'react'
import { FileImage } from '@/core/files'
import { toGrosze } from '@/core/money'
import { isNativeShell, pickPhoto } from '@/core/native'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Facts,
  Field,
  FileDrop,
  formatMoney,
  formatSigned,
  IconButton,
  normalizeDecimalInput,
  parseDecimalInput,
  TextInput,
  toast,
} from '@/core/ui'
import type { FiscalConfirmationRow } from './confirmations'
import { useShownPhotos } from './photos'
import { saveCorrection } from './correct'

interface CorrectionProps {
  open: boolean
  report: FiscalConfirmationRow
  /** for whoever has confirmed the report but does not manage the tills */
  photosOnly: boolean
  onClose: () => void
  /**
   * Also called when some photos failed to save; its result is not awaited.
   */
  onSaved: () => unknown
}

/** Puts a confirmed report right: a manager all of it, a cashier the own photos. What was chosen goes with the dialog. */
export const Correction = (props: CorrectionProps) => (
  <Dialog open={props.open} onOpenChange={props.onClose}>
    <DialogContent>
      <CorrectionForm key={props.report.id} {...props} />
    </DialogContent>
  </Dialog>
)

/**
 * A picker that fails is logged and gives null, so an error there does not escape into the form.
 */
async function pickInShell(): Promise<File | null> {
  try {
    return await pickPhoto()
  } catch (error) {
    console.error('[FiscalReportList] photo picker error:', error)
    return null
  }
}

/**
 * The key set by Correction ties this form to one report id: another report mounts a fresh form,
 * so an amount or photos chosen for the first cannot end up on the second.
 */
function CorrectionForm({ open, report, photosOnly, onClose, onSaved }: CorrectionProps) {
  const { t } = useLanguage()
  // The stored amount as the field first shows it, 40 as "40.00". Keeping this text lets save tell
  // whether the field was edited.
  const stored = report.fiscal_amount.toFixed(2)
  const [amount, setAmount] = useState(stored)
  // References only: a dropped photo disappears from view at once, but nothing is deleted before
  // save.
  const [dropped, setDropped] = useState<string[]>([])
  const [added, setAdded] = useState<File[]>([])
  // Undefined until the photos have loaded, hence the optional chaining below; new files can be
  // shown meanwhile.
  const kept = useShownPhotos(report.photo_urls, open).data?.filter(({ reference }) => !dropped.includes(reference))
  // One digit is enough. An empty field or a lone separator has none, which hides the comparison
  // and disables saving for a manager; photosOnly ignores the amount.
  const isNumber = /\d/.test(amount)

  const save = async () => {
    try {
      // Compared as text: an untouched "40.00" gives undefined, meaning no new amount, while "40"
      // typed over it is parsed and sent as 40.
      const changed = amount === stored ? undefined : parseDecimalInput(amount)
      const missing = await saveCorrection(report, { amount: changed, dropped, added, photosOnly })
      // Runs before the missing photos are looked at, because the rest of the correction has been
      // saved even if some of them have not.
      void onSaved()
      if (missing.length === 0) {
        toast({ title: t('fiscalConfirmations.saved') })
        return onClose()
      }
      // Only the files that did not get through stay in the list, so pressing save again does not
      // upload the others twice.
      setAdded(missing)
      const names = missing.map(({ name }) => name).join(', ')
      toast({ title: t('fiscalConfirmations.photosNotSaved', { names }), variant: 'destructive' })
    } catch (error) {
      // The dialog stays open and the state is untouched, so the user can try again without
      // choosing everything anew.
      console.error('Error updating fiscal report:', error)
      const description = failureText(error) || t('fiscalConfirmations.notSaved')
      toast({ title: t('fiscalConfirmations.saveFailed'), description, variant: 'destructive' })
    }
  }
  const title = photosOnly ? 'fiscalConfirmations.photosTitle' : 'fiscalConfirmations.editTitle'
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t(title, { register: report.register_name })}</DialogTitle>
      </DialogHeader>
      <div className="grid gap-5">
        <Facts
          facts={[
            [t('fiscalConfirmations.day'), shortDay(report.report_date)],
            [`${t('fiscalConfirmations.posAmount')}:`, formatMoney(report.pos_calculated_amount)],
          ]}
        />
        {!photosOnly && (
          <div className="grid gap-2">
            <Field label={t('fiscalConfirmations.amountField')}>
              <TextInput
                inputMode="decimal"
                autoComplete="off"
                value={amount}
                onValueChange={(text) => setAmount(normalizeDecimalInput(text))}
              />
            </Field>
            {isNumber && <Comparison amount={parseDecimalInput(amount)} sold={report.pos_calculated_amount} />}
          </div>
        )}
        <section className="grid gap-3">
          <h3 className="font-semibold">{t('fiscalConfirmations.scans')}</h3>
          {(kept?.length || added.length) > 0 && (
            <ul className="grid grid-cols-3 gap-3">
              {kept?.map(({ reference, url }, index) => {
                const name = t('fiscalConfirmations.photo', { number: index + 1 })
                return (
                  <Chosen key={reference} name={name} onRemove={() => setDropped([...dropped, reference])}>
                    <img src={url} alt={name} className={picture} />
                  </Chosen>
                )
              })}
              {added.map((file, index) => {
                const name = t('fiscalConfirmations.newPhoto', { number: index + 1 })
                // Removal compares the File objects themselves, so two files of the same name stay
                // apart.
                return (
                  <Chosen key={index} name={name} onRemove={() => setAdded(added.filter((other) => other !== file))}>
                    <FileImage file={file} alt={name} className={`${picture} outline-2 outline-edge outline-dashed`} />
                  </Chosen>
                )
              })}
            </ul>
          )}
          <FileDrop
            accept={{ 'image/*': [] }}
            icon={Upload}
            pick={isNativeShell() ? pickInShell : undefined}
            onFiles={(files) => setAdded([...added, ...files])}
          >
            {t('fiscalConfirmations.addPhotos')}
          </FileDrop>
        </section>
      </div>
      <DialogFooter>
        <Button variant="primary" large disabled={!photosOnly && !isNumber} onClick={save}>
          {t('fiscalConfirmations.save')}
        </Button>
      </DialogFooter>
    </>
  )
}

const picture = 'aspect-square w-full rounded-md bg-well object-cover'

/**
 * The label carries the photo's name, as several remove buttons stand side by side and a screen
 * reader could not tell them apart otherwise.
 */
function Chosen({ name, onRemove, children }: { name: string; onRemove: () => void; children: React.ReactNode }) {
  const { t } = useLanguage()
  return (
    <li className="relative">
      {children}
      <IconButton
        icon={X}
        label={`${t('fiscalConfirmations.remove')}: ${name}`}
        variant="danger"
        className="absolute -top-2 -right-2 size-9 min-h-0 min-w-0 rounded-full"
        onClick={onRemove}
      />
    </li>
  )
}

/** One grosz comes from rounding and is no difference. */
function Comparison({ amount, sold }: { amount: number; sold: number }) {
  const { t } = useLanguage()
  // Positive when the report shows more than the till. A result of 1 or -1 still counts as equal;
  // 2 is shown as 2 / 100 = 0.02 zł.
  const grosze = toGrosze(amount - sold)
  if (Math.abs(grosze) <= 1)
    return <p className="rounded-md bg-herb-tint px-4 py-3 font-semibold text-herb">{t('fiscalConfirmations.equal')}</p>
  return (
    <Alert variant="destructive">
      {t('fiscalConfirmations.difference')}: {formatSigned(grosze / 100)} zł
    </Alert>
  )
}
