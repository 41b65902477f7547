/*
 * Tells in up to two sections who has very long shifts and who rests too little. Both are made by
 * the same helper, which picks the strains of one kind, groups them by person and lets the caller
 * word the numbers.
 */
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { formatNumber } from '@/core/ui'
import type { Preview } from '../buildGeneratorPreview'

/**
 * Rounded to a tenth of an hour, which is six minutes: 755 minutes are 125.8 tenths, so 12.6h.
 */
const inHours = (minutes: number) => `${formatNumber(Math.round(minutes / 6) / 10)}h`

/** Whose shifts are very long, and who has little time to rest between them; the table marks them. */
export function Strains({ preview: { strains, perEmployee } }: { preview: Preview }) {
  const { t, count } = useLanguage()
  const names = new Map(perEmployee.map(({ userId, name }) => [userId, name]))
  // Gives nothing when nobody has this kind of strain. The minutes handed to write are those of
  // one person and never empty, so the Math.max and Math.min below have a number to find.
  const told = (kind: 'long' | 'unrested', write: (minutes: number[]) => string) => {
    const people = groupBy(
      strains.filter((strain) => strain.kind === kind),
      ({ userId }) => userId,
    )
    return (
      people.size > 0 && (
        <section data-tone="wait">
          <h3>{t(`autoGenerator.preview.${kind}`)}</h3>
          <p>
            {[...people]
              .map(([userId, own]) => `${names.get(userId)} (${write(own.map(({ minutes }) => minutes))})`)
              .join(', ')}
          </p>
        </section>
      )
    )
  }
  // The worst case is named for each person: the longest shift, but the shortest rest. Rests of
  // 600 and 540 minutes are told as two times, at least 9h.
  return (
    <>
      {told(
        'long',
        (minutes) =>
          `${count(minutes.length, 'autoGenerator.preview.longOnes')}, ${t('autoGenerator.preview.upTo')} ${inHours(Math.max(...minutes))}`,
      )}
      {told(
        'unrested',
        (minutes) =>
          `${count(minutes.length, 'autoGenerator.preview.times')}, ${t('autoGenerator.preview.least')} ${inHours(Math.min(...minutes))}`,
      )}
    </>
  )
}
