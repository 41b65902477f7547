/*
 * Arranges the lines of the shared sale: their section, their order and their plate. Changes are
 * computed from the current state inside `set`, and an empty change stands for nothing to do.
 * Choosing a section, moving a line and grouping pass over lines that are fixed; removing a
 * section and ungrouping take them along.
 */
import { isFixed } from './lines'
import { sale, type SaleLine, saleRules } from './state'

export const sectionOf = ({ section_number }: Pick<SaleLine, 'section_number'>): number => section_number || 1

export function addSection(): void {
  sale.set(({ sections }) => {
    // One above the highest, so gaps stay: after 1 and 3 comes 4. The 0 covers an empty list.
    const number = Math.max(0, ...sections.map((section) => section.number)) + 1
    return {
      sections: [...sections, { number, name: `${saleRules.get().defaultSectionName} ${number}` }],
      activeSection: number,
    }
  })
}

export const activateSection = (number: number): void => sale.set({ activeSection: number })

/** Its lines go to the section before it; those of the first one to the section that follows. */
export function removeSection(number: number): void {
  sale.set(({ sections, activeSection, cart }) => {
    const position = sections.findIndex((section) => section.number === number)
    const heir = sections[position - 1] ?? sections[position + 1]
    // An unknown number has position -1 and would still find the first section as heir, hence the
    // check of both. The last section left cannot be removed.
    if (position < 0 || !heir) return {}
    return {
      sections: sections.filter((section) => section.number !== number),
      activeSection: activeSection === number ? heir.number : activeSection,
      cart: cart.map((line) =>
        sectionOf(line) === number ? { ...line, section_number: heir.number, section_name: heir.name } : line,
      ),
    }
  })
}

export function setLineRound(lineId: number, number: number): void {
  sale.set(({ sections, cart }) => {
    const section = sections.find((one) => one.number === number)
    if (!section) return {}
    return {
      cart: cart.map((line) =>
        line.lineId === lineId && !isFixed(line)
          ? { ...line, section_number: number, section_name: section.name }
          : line,
      ),
    }
  })
}

/** Puts a line in the place of another one; the ones between them move up or down. */
export function moveCartLine(lineId: number, targetId: number): void {
  sale.set(({ cart }) => {
    const from = cart.findIndex((line) => line.lineId === lineId)
    const to = cart.findIndex((line) => line.lineId === targetId)
    const line = cart[from]
    // `to` is counted before the line is taken out, so it lands where the target stood: in A, B,
    // C, moving A to C gives B, C, A, and moving C to A gives C, A, B.
    return !line || to < 0 || from === to || isFixed(line)
      ? {}
      : { cart: cart.toSpliced(from, 1).toSpliced(to, 0, line) }
  })
}

/** Lines that the kitchen serves on one plate. */
export function groupOnPlate(lineIds: readonly number[]): void {
  if (lineIds.length < 2) return
  sale.set(({ cart }) => {
    const plate_group = Math.max(0, ...cart.map((line) => line.plate_group ?? 0)) + 1
    return {
      cart: cart.map((line) => (lineIds.includes(line.lineId) && !isFixed(line) ? { ...line, plate_group } : line)),
    }
  })
}

export const ungroupPlate = (plate: number): void =>
  sale.set(({ cart }) => ({
    cart: cart.map((line) => (line.plate_group === plate ? { ...line, plate_group: null } : line)),
  }))
