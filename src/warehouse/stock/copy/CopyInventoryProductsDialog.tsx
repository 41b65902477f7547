/*
 * Runs the copying of products in a drawer, in two steps. The chosen branches and products are
 * sent for a preview, from which a first assignment of categories is made; the user can change it
 * before the copy starts. Then a notice tells what happened in each branch, and the drawer is
 * asked to close. Picks, preview and assignments are all held here, so the two steps only show
 * them and report changes.
 */
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, notify, useSettledPress } from '@/core/ui'
import { type Assignments, type CopyPreview, firstAssignments } from './assignments'
import { CategoryAssignments } from './CategoryAssignments'
import { ChooseProducts } from './ChooseProducts'
import { type CopyOutcome, previewCopy, useCopyProducts } from './useProductCopy'
import { failureText } from '@/core/queries'

/** Gives other branches stock products of one: first which and where to, then under which categories they will stand there. */
export function CopyInventoryProductsDialog({
  source,
  targets,
  ...dialog
}: {
  source: Branch
  targets: Branch[]
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Drawer {...dialog}>
      <DrawerContent size="large" title={t('warehouse.copy.title')}>
        <Copying source={source} targets={targets} onDone={() => dialog.onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Copying({ source, targets, onDone }: { source: Branch; targets: Branch[]; onDone: () => void }) {
  const { t } = useLanguage()
  const copyProducts = useCopyProducts(source.id)
  const tell = useOutcomeNotice(targets)
  const [branchIds, setBranchIds] = useState<string[]>([])
  const [productIds, setProductIds] = useState<string[]>([])
  // Null stands for the first step. Going back sets it to null and keeps the picks, but the next
  // preview makes the assignments anew, so changes to them are lost.
  const [preview, setPreview] = useState<CopyPreview[] | null>(null)
  const [assignments, setAssignments] = useState<Assignments>(new Map())
  const [isBusy, setBusy] = useState(false)
  // nobody copies before he has seen the categories
  const { dropMistaken } = useSettledPress([preview ? 'copy' : 'next'])

  const look = async () => {
    setBusy(true)
    try {
      // If this throws, the preview stays null, and the user remains in the first step with the
      // picks as they were.
      const found = await previewCopy(source.id, branchIds, productIds)
      setAssignments(firstAssignments(found))
      setPreview(found)
    } catch (error) {
      notify.error(`${t('warehouse.copy.previewFailed')}: ${failureText(error)}`)
    }
    setBusy(false)
  }
  const copy = async () => {
    setBusy(true)
    // The preview is there whenever this runs, as only the second step offers the copy. A branch
    // that fails comes back as an outcome and not as an exception, so no try is needed for it.
    tell(await copyProducts(preview!, assignments))
    // Runs even if some branches failed; the notice has named them by then.
    onDone()
  }

  // The capture phase lets dropMistaken see a click before the buttons inside do. The class
  // contents keeps this wrapper out of the layout.
  return (
    <div className="contents" onClickCapture={dropMistaken}>
      {preview ? (
        <CategoryAssignments
          preview={preview}
          targets={targets}
          assignments={assignments}
          onAssign={(key, assignment) => setAssignments(new Map([...assignments, [key, assignment]]))}
          isBusy={isBusy}
          onBack={() => setPreview(null)}
          onCopy={copy}
        />
      ) : (
        <ChooseProducts
          source={source}
          targets={targets}
          branchIds={branchIds}
          onBranches={setBranchIds}
          productIds={productIds}
          onProducts={setProductIds}
          isBusy={isBusy}
          onCancel={onDone}
          onNext={look}
        />
      )}
    </div>
  )
}

/**
 * Adds up over branches, so one product copied into two branches counts as 2.
 */
const sumOf = (outcomes: CopyOutcome[], key: 'copied' | 'skipped') =>
  outcomes.reduce((sum, outcome) => sum + outcome[key], 0)

/** Says what was copied where, branch by branch. */
function useOutcomeNotice(targets: Branch[]) {
  const { t, count } = useLanguage()
  // An error stands in place of the counts, and skipped products are mentioned only if there are
  // some.
  const lineOf = ({ targetId, copied, skipped, error }: CopyOutcome) => {
    const name = targets.find(({ id }) => id === targetId)?.name ?? '?'
    if (error) return `${name}: ${t('warehouse.copy.failed', { error })}`
    return `${name}: ${t('warehouse.copy.copied', { copied })}${skipped ? `, ${t('warehouse.copy.skipped', { skipped })}` : ''}`
  }
  return (outcomes: CopyOutcome[]) => {
    // One failed branch is enough for the error notice: with 1 of 3 failed it says 2 done of 3.
    const failed = outcomes.filter(({ error }) => error).length
    // The class whitespace-pre-line keeps the line breaks; without it the branches would run
    // together.
    const description = <span className="whitespace-pre-line">{outcomes.map(lineOf).join('\n')}</span>
    const products = count(sumOf(outcomes, 'copied'), 'warehouse.copy.products')
    if (failed)
      notify.error(t('warehouse.copy.partly', { products, done: outcomes.length - failed, all: outcomes.length }), {
        description,
        duration: 10_000,
      })
    else
      notify.success(
        t('warehouse.copy.done', { products, branches: count(outcomes.length, 'warehouse.copy.branches') }),
        {
          description,
          duration: 8000,
        },
      )
  }
}
