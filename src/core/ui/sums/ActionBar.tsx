import type { ReactNode } from 'react'
import { AsksToLeave } from '../forms/AsksToLeave'
import { useSaidAtRoot } from '../layout/useSaidAtRoot'
import { formatAmount, formatSigned } from '../numbers'
import './actionBar.css'

/**
 * Ends a document, a sheet or a screen that saves: what stands apart on the left, the way out, the green action. It stays in
 * sight; in a Form it is its `foot`, in a sheet the `foot` of SheetContent.
 */
export function ActionBar({
  label,
  sum,
  unit = 'zł',
  note,
  says,
  result,
  apart,
  children,
}: {
  /** Before the sum: "Brutto", "Policzono". */
  label?: ReactNode
  /** The figure that the entries come to; a text is written as it is: "28 lutego". */
  sum?: number | string
  /** Of a document in another currency. */
  unit?: string
  /** What it is made of; a phone leaves it out. */
  note?: ReactNode
  /** In place of a sum: what becomes true. */
  says?: ReactNode
  /** A difference that has an Account of its own beside the entries; here it shows where there is no room for that. */
  result?: { label: ReactNode; value: number; onOpen: () => void }
  /** A plain Button that has nothing to do with saving. */
  apart?: ReactNode
  /** The way out, then the primary Button. */
  children: ReactNode
}) {
  useSaidAtRoot('bar')
  return (
    <div className="k-save k-save--sum">
      <AsksToLeave />
      {apart && <span>{apart}</span>}
      {says && <output>{says}</output>}
      {sum !== undefined && (
        <p>
          <span>{label}</span>
          <b>
            {typeof sum === 'string' ? (
              sum
            ) : (
              <>
                {formatAmount(sum)}
                <small> {unit}</small>
              </>
            )}
          </b>
          {note && <span className="k-soft">{note}</span>}
        </p>
      )}
      {result && (
        <button
          type="button"
          className="k-save__result"
          data-tone={result.value < 0 ? 'wrong' : result.value > 0 ? 'wait' : undefined}
          onClick={result.onOpen}
        >
          <span>{result.label}</span>
          <b>
            {formatSigned(result.value)}
            <small> zł</small>
          </b>
        </button>
      )}
      {children}
    </div>
  )
}
