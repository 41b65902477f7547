import { toPolishDay, writeDay } from '@/core/dates'
import { mm, type PaperParts, type PdfBlock, type PdfContent, writePaper } from '@/core/documents'
import { round2 } from '@/core/money'
import { describePackages } from '../shared/quantities'

/* The papers that go with an order. They are Polish, whatever language the screens speak. */

export interface PaperCompany {
  name: string
  nip: string | null
  address: string | null
}

export interface PaperOrder {
  number: string
  /** The instant that the paper is about. */
  at: string
  seller: PaperCompany
  buyer: PaperCompany
  /** The seller's, where a company's branches order from each other. */
  sourceBranch: string | null
  deliveryBranch: string | null
  deliveryAddress: string | null
  notes: string | null
}

export interface PaperLine {
  name: string
  sku: string | null
  unit: string
  ordered: number
  shipped: number | null
  received: number | null
  /** net; null for somebody who does not see prices */
  price: number | null
  vatRate: number | null
  packageSize: number | null
  isPacked: boolean
  category: string | null
  note: string | null
}

export interface Paper {
  bytes: Uint8Array
  name: string
}

/** 10.125, with as many places as there are. */
export const plain = (quantity: number): string => String(Number(quantity.toFixed(3)))
/** 8.50; what costs nothing is a dash. */
export const money = (amount: number): string => (amount > 0 ? round2(amount).toFixed(2) : '-')

export const quantityOf = ({ shipped, ordered }: PaperLine): number => shipped ?? ordered
export const packagesOf = (quantity: number, size: number | null, unit: string): string =>
  size ? describePackages(quantity, size, unit, plain) : ''

export const dayOf = (instant: string): string => writeDay(toPolishDay(instant), 'pl')

/** The name, and below it what the seller calls the product. */
export const withSku = (name: string, sku: string | null): PdfContent =>
  sku?.trim() ? [name, { text: `\n(${sku.trim()})`, bold: true }] : name

export const FOOT = 'Kelmora - dokument wygenerowany automatycznie'

export async function orderPaper(
  order: PaperOrder,
  {
    title,
    dated,
    file,
    ending = '',
    signed,
  }: { title: string; dated: string; file: string; ending?: string; signed: readonly [string, string] },
  write: (parts: PaperParts) => PdfContent[],
): Promise<Paper> {
  const bytes = await writePaper(
    {
      title: `${title} ${order.number}`,
      author: order.seller.name,
      foot: `${title} ${order.number} · ${FOOT}`,
      signed,
    },
    (parts) => [parts.head(title, order.number, `${dated}: ${dayOf(order.at)}`), ...write(parts)],
  )
  // numbers hold slashes
  return { bytes, name: `${file}-${order.number.replaceAll('/', '-')}${ending}.pdf` }
}

export const detailsOf = ({ nip, address }: PaperCompany): string[] =>
  [nip && `NIP: ${nip}`, address].filter((line): line is string => Boolean(line))

/** Between own branches only these tell the two parties apart. */
export const branchOf = (name: string | null): string[] => (name ? [`Lokal: ${name}`] : [])

export const placeOf = ({ deliveryBranch, deliveryAddress }: PaperOrder): string =>
  [deliveryBranch, deliveryAddress].filter(Boolean).join(', ')

/** A square to tick; crossed where that is done already. */
export function tickBox(isTicked: boolean): PdfBlock {
  const side = mm(4)
  const line = (x1: number, y1: number, x2: number, y2: number, width = 0.4) => ({
    type: 'line' as const,
    x1,
    y1,
    x2,
    y2,
    lineWidth: mm(width),
  })
  const [near, far] = [mm(0.5), side - mm(0.5)]
  return {
    canvas: [
      line(0, 0, side, 0),
      line(side, 0, side, side),
      line(side, side, 0, side),
      line(0, side, 0, 0),
      ...(isTicked ? [line(near, near, far, far, 0.5), line(near, far, far, near, 0.5)] : []),
    ],
  }
}
