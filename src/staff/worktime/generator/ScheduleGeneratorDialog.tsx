/*
 * Shows a full-size dialog in which the user picks a branch, a month and two limits, has a plan
 * made, looks at it and applies it. The fields become rules for useGenerator, whose preview and
 * outcome decide what the middle and the footer show. Choosing another branch or month drops the
 * plan. Applying goes by the branch and month stored in the preview, not by the fields.
 */
import { shortDay } from '@/core/dates'
import { X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  confirm,
  Dialog,
  DialogClose,
  DialogContent,
  DialogTitle,
  Field,
  IconButton,
  MonthInput,
  NumberInput,
  Select,
} from '@/core/ui'
import type { Preview } from './buildGeneratorPreview'
import { NothingPlanned } from './preview/NothingPlanned'
import { PlanTable } from './preview/PlanTable'
import { PreviewCost } from './preview/PreviewCost'
import { PreviewFacts } from './preview/PreviewFacts'
import { useGenerator } from './useGenerator'
import './generator.css'

/**
 * Starting values of the two limits, and also what an empty field or a 0 falls back to.
 */
const [DAYS_IN_A_ROW, DAYS_OFF] = [5, 1]

/** Plans a month of a branch; nothing is stored before the plan was seen and confirmed. */
export function ScheduleGeneratorDialog({
  open,
  onOpenChange,
  branches,
  defaultBranchId,
  defaultMonth,
  onSuccess,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  branches: readonly { id: string; name: string }[]
  defaultBranchId: string | null
  /** The one on show, such as "2026-06". */
  defaultMonth: string
  /** With the branch and the month, such as "2026-06", that were planned. */
  onSuccess: (branchId: string, month: string) => void
}) {
  const { t, count } = useLanguage()
  // Null means that the user has not chosen yet. Until he does, the branch and month follow the
  // defaults from the page, even when these change.
  const [chosenBranch, setBranch] = useState<string | null>(null)
  const [chosenMonth, setMonth] = useState<string | null>(null)
  // Null is allowed so that a field can be empty while somebody types; leaving the field puts the
  // starting value back.
  const [daysInARow, setDaysInARow] = useState<number | null>(DAYS_IN_A_ROW)
  const [daysOff, setDaysOff] = useState<number | null>(DAYS_OFF)
  const branchId = chosenBranch ?? defaultBranchId
  const month = chosenMonth ?? defaultMonth

  const { preview, outcome, isPlanning, isSaving, plan, drop, applyGeneratedSchedule } = useGenerator()
  const isBusy = isPlanning || isSaving

  // The operator || is meant here, since ?? would let a 0 through: both 0 and an empty field give
  // 5 days in a row and 1 day off. This matters when a plan is asked for before the field has lost
  // focus. Without a branch there are no rules, and plan receives null.
  const rules = branchId
    ? {
        branchId,
        month,
        maxConsecutiveDays: daysInARow || DAYS_IN_A_ROW,
        minRestDays: daysOff || DAYS_OFF,
      }
    : null
  // Forgets the plan and the choices, so that the next opening starts from the page's defaults
  // again. The two limits are kept as long as the component stays mounted.
  const leave = () => {
    drop()
    setBranch(null)
    setMonth(null)
    onOpenChange(false)
  }
  // Works with the preview that was on screen at the click, so what is confirmed is also what is
  // applied, whatever happens while the question is open.
  const apply = async (seen: Preview) => {
    // Shows the id if the branch is no longer in the list.
    const branch = branches.find(({ id }) => id === seen.branchId)?.name ?? seen.branchId
    const [from, to] = [shortDay(seen.effectiveStart), shortDay(seen.effectiveEnd)]
    const isSure = await confirm({
      title: t('autoGenerator.replace', { branch, from, to }),
      text: (
        <>
          {t('autoGenerator.keepsManual')}
          {seen.replacesWorked > 0 && (
            <b className="mt-3 block">{count(seen.replacesWorked, 'autoGenerator.replacesWorked')}</b>
          )}
        </>
      ),
      action: t('autoGenerator.apply'),
      keep: t('autoGenerator.cancel'),
      danger: false,
    })
    // A refusal changes nothing; the plan stays on screen.
    if (!isSure) return
    // The page hears of the branch and month first, then the dialog closes. Both happen on success
    // alone, so after a failure the dialog is still open.
    applyGeneratedSchedule(seen, {
      onSuccess: () => {
        onSuccess(seen.branchId, seen.month)
        leave()
      },
    })
  }

  // Only requests to close are answered, as opening is up to the page. While a plan is being made
  // or saved they are ignored, which also covers the Escape key.
  return (
    <Dialog open={open} onOpenChange={(next) => !next && !isBusy && leave()}>
      <DialogContent size="full" hideCloseButton className="k-draft">
        <header className="k-draft__head">
          <DialogClose>
            <IconButton icon={X} label={t('autoGenerator.cancel')} disabled={isBusy} />
          </DialogClose>
          <DialogTitle>{t('autoGenerator.title')}</DialogTitle>
          {preview && <p>{t('autoGenerator.preview.title')}</p>}
        </header>
        <div className="k-draft__rules">
          <h3>{t('autoGenerator.rulesTitle')}</h3>
          <div className="k-draft__form">
            <Field label={t('autoGenerator.branch')} disabled={isBusy}>
              <Select
                value={branchId}
                onValueChange={(branch) => {
                  setBranch(branch)
                  // The plan was made for the branch chosen before and must not be applied under
                  // the name of another.
                  drop()
                }}
                options={branches.map(({ id, name }) => ({ value: id, label: name }))}
                placeholder={t('autoGenerator.selectBranch')}
              />
            </Field>
            <Field label={t('autoGenerator.month')} disabled={isSaving}>
              <MonthInput
                value={month}
                onValueChange={(chosen) => {
                  // A cleared input gives no month; the one shown until now is then kept.
                  setMonth(chosen ?? month)
                  drop()
                }}
              />
            </Field>
            <Field label={t('autoGenerator.maxDaysConsecutive')}>
              <NumberInput
                decimals={0}
                maxLength={2}
                value={daysInARow}
                onValueChange={setDaysInARow}
                onBlur={() => setDaysInARow(daysInARow || DAYS_IN_A_ROW)}
              />
            </Field>
            <Field label={t('autoGenerator.minRestDays')}>
              <NumberInput
                decimals={0}
                maxLength={2}
                value={daysOff}
                onValueChange={setDaysOff}
                onBlur={() => setDaysOff(daysOff || DAYS_OFF)}
              />
            </Field>
          </div>
          {preview && <PreviewFacts preview={preview} />}
        </div>
        <div className="k-draft__plan">
          {!outcome ? (
            <HowItWorks />
          ) : preview?.shifts.length ? (
            <PlanTable preview={preview} />
          ) : (
            <NothingPlanned outcome={outcome} />
          )}
        </div>
        <div className="k-draft__cost">{preview?.shifts.length ? <PreviewCost cost={preview.cost} /> : null}</div>
        <footer className="k-draft__go">
          {preview ? (
            <>
              <Button disabled={isSaving} onClick={drop}>
                {t('autoGenerator.again')}
              </Button>
              <Button
                variant="primary"
                busy={isSaving}
                disabled={!preview.shifts.length}
                onClick={() => apply(preview)}
              >
                {t(isSaving ? 'autoGenerator.saving' : 'autoGenerator.apply')}
              </Button>
            </>
          ) : (
            <Button variant="primary" busy={isPlanning} onClick={() => plan(rules)}>
              {t(isPlanning ? 'autoGenerator.generating' : 'autoGenerator.generate')}
            </Button>
          )}
        </footer>
      </DialogContent>
    </Dialog>
  )
}

/**
 * The numbers complete the text keys howItWorks1 to howItWorks5. With "as const" the keys are
 * literal types, not just strings, so a further point needs both a number here and a text.
 */
const points = [1, 2, 3, 4, 5] as const

/**
 * Fills the place of the plan until there is an outcome, and again after the plan was dropped.
 */
function HowItWorks() {
  const { t } = useLanguage()
  return (
    <section className="k-draft__how">
      <h3>{t('autoGenerator.howItWorksTitle')}</h3>
      <ol>
        {points.map((point) => (
          <li key={point}>{t(`autoGenerator.howItWorks${point}`)}</li>
        ))}
      </ol>
      <p>💡 {t('autoGenerator.tipPreferences')}</p>
    </section>
  )
}
