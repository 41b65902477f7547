/*
 * Lets the user choose a source branch, target branches and the kinds of data to copy, and then
 * starts the copying through useMenuCopy. All choices sit in one MenuCopy object, which is handed
 * over as it is; Targets shows its list of branches and reports changes back. While the copy runs,
 * the fields are disabled and the dialog cannot be closed, and the main button shows which branch
 * is being copied to. After success the branches are cleared, but the chosen kinds stay for the
 * next time.
 */
import { Copy } from 'lucide-react'
import { useEffect, useState } from 'react'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Checkbox,
  CheckboxGroup,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  notify,
  Select,
} from '@/core/ui'
import type { TabDialogProps } from '../products/dialogs'
import { type CopyProgress, type MenuCopy, useMenuCopy } from './useMenuCopy'

/**
 * Serves as the starting state and as the reset after a copy. It is shared, so targets must be
 * replaced and never pushed to.
 */
const nothing = { source: '', targets: [] }

/**
 * The first word of each pair is also a field of MenuCopy, so one loop can read and change all
 * four checkboxes.
 */
const kinds = [
  ['categories', 'pos.copyCategories'],
  ['products', 'pos.copyProducts'],
  ['sets', 'pos.copySets'],
  ['discounts', 'pos.copyDiscountsOption'],
] as const

export default function POSMenuCopyDialog({ open, onOpenChange }: Omit<TabDialogProps, 'branchId'>) {
  const { t } = useLanguage()
  const { accessibleBranches: branches } = useUserBranches({ moduleName: 'pos', includeInactive: false })
  const [chosen, setChosen] = useState<MenuCopy>({
    ...nothing,
    categories: true,
    products: true,
    sets: true,
    discounts: true,
    deleteExisting: false,
  })
  const { copy, progress } = useMenuCopy(branches)
  // Merges into the latest state and not into the one last drawn, so the two calls after a
  // successful copy, change(nothing) and the one in close, both take effect.
  const change = (changed: Partial<MenuCopy>) => setChosen((now) => ({ ...now, ...changed }))
  const { source, targets } = chosen

  // The way out for cancelling and for a finished copy alike. The other choices survive it as long
  // as the component stays mounted.
  const close = () => {
    // what deletes another menu is chosen anew each time
    change({ deleteExisting: false })
    onOpenChange(false)
  }

  // Checks in the order of the form and stops at the first thing that is lacking.
  const start = () => {
    if (!source) return notify.error(t('pos.selectSourceBranch'))
    if (targets.length === 0) return notify.error(t('pos.selectTargetBranches'))
    // Sets do not count here, because they go only with products. With just sets left on, nothing
    // would be copied, so the user is asked to choose; the disabled checkbox may still hold true
    // at that point.
    if (!chosen.categories && !chosen.products && !chosen.discounts) return notify.error(t('pos.selectAtLeastOne'))
    copy.mutate(chosen, {
      onSuccess: () => {
        // Done only on success: after a failure the dialog stays open with the same branches,
        // ready for another try.
        change(nothing)
        close()
      },
    })
  }

  return (
    <Dialog open={open} onOpenChange={() => !copy.isPending && close()}>
      <DialogContent hideCloseButton={copy.isPending}>
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2">
            <Copy aria-hidden className="size-5" /> {t('pos.copyMenu')}
          </DialogTitle>
          <DialogDescription>{t('pos.copyMenuDescriptionMultiple')}</DialogDescription>
        </DialogHeader>
        <fieldset disabled={copy.isPending} className="k-form">
          <Field label={t('pos.sourceBranch')}>
            <Select
              value={source || null}
              placeholder={t('pos.selectSourceBranch')}
              options={branches.map(({ id, name }) => ({ value: id, label: name }))}
              onValueChange={(id) => change({ source: id, targets: targets.filter((target) => target !== id) })}
            />
          </Field>
          <Targets
            source={source}
            branches={branches.filter(({ id }) => id !== source)}
            targets={targets}
            onChange={(ids) => change({ targets: ids })}
          />
          <section>
            <h3 className="text-base">{t('pos.whatToCopy')}</h3>
            {kinds.map(([kind, text]) => (
              <Checkbox
                key={kind}
                label={t(text)}
                value={chosen[kind]}
                disabled={kind === 'sets' && !chosen.products}
                onValueChange={(isOn) => change({ [kind]: isOn })}
              />
            ))}
          </section>
          <Alert variant="destructive" role={undefined}>
            <Checkbox
              label={t('pos.deleteExistingData')}
              value={chosen.deleteExisting}
              onValueChange={(deleteExisting) => change({ deleteExisting })}
            />
          </Alert>
          <Alert role="note">{t('pos.copyMenuNote')}</Alert>
        </fieldset>
        <DialogFooter>
          <DialogClose>
            <Button disabled={copy.isPending}>{t('common.cancel')}</Button>
          </DialogClose>
          <Button variant="primary" disabled={!source || targets.length === 0} busy={copy.isPending} onClick={start}>
            {progress ? (
              <Progress key={progress.current} {...progress} />
            ) : copy.isPending ? (
              t('pos.copying')
            ) : (
              `${t('pos.copyMenuButton')} (${targets.length})`
            )}
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}

/**
 * Shows the branches to copy to, or a hint when there is no source yet or no other branch. It
 * keeps no state: ticking, selecting all and deselecting all go through change to the parent.
 */
function Targets({
  source,
  branches,
  targets,
  onChange,
}: {
  source: string
  /** all but the source */
  branches: { id: string; name: string }[]
  targets: string[]
  onChange: (ids: string[]) => void
}) {
  const { t } = useLanguage()
  const canChoose = source !== '' && branches.length > 0
  // Keeps branches that were already chosen in their order and puts new ones at the end, whatever
  // order ids come in. With targets [B, A] and ids [A, B, C], kept is [B, A] and the result [B, A,
  // C]. An empty list clears everything.
  const change = (ids: string[]) => {
    const kept = targets.filter((id) => ids.includes(id))
    onChange([...kept, ...ids.filter((id) => !kept.includes(id))])
  }
  return (
    <section>
      <div className="flex flex-wrap items-center justify-between gap-x-2">
        <h3 className="text-base">{t('pos.targetBranches')}</h3>
        {canChoose && (
          <span className="-mr-4 flex">
            <Button variant="plain" onClick={() => change(branches.map(({ id }) => id))}>
              {t('common.selectAll')}
            </Button>
            <Button variant="plain" onClick={() => change([])}>
              {t('common.deselectAll')}
            </Button>
          </span>
        )}
      </div>
      {canChoose ? (
        <CheckboxGroup
          aria-label={t('pos.targetBranches')}
          className="max-h-56 overflow-y-auto"
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          value={targets}
          onValueChange={change}
        />
      ) : (
        <p className="text-sm text-soft">{t(source ? 'pos.noOtherBranches' : 'pos.selectSourceFirst')}</p>
      )}
      {targets.length > 0 && (
        <p className="text-sm text-soft">{t('pos.selectedBranchesCount', { count: targets.length })}</p>
      )}
    </section>
  )
}

/** "2/3 (5s)": the branch that is copied to, and for how long already. */
function Progress({ current, total }: CopyProgress) {
  // Starts at 0 for each branch, because the parent uses the branch's number as the key and so
  // mounts a new Progress when it changes.
  const [seconds, setSeconds] = useState(0)
  useEffect(() => {
    // The effect runs once per mount, so it must count from the passed value; seconds read here
    // would stay 0 for good.
    const timer = setInterval(() => setSeconds((passed) => passed + 1), 1000)
    // Without this the interval would go on after the branch or the whole copy is done.
    return () => clearInterval(timer)
  }, [])
  return `${current}/${total} (${seconds}s)`
}
