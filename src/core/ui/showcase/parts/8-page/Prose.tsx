/*
 * Wraps plain tags that have no classes of their own, so their look is left to `Prose`; the class
 * passed in limits the width.
 */
import { Prose } from '../../..'

export const about =
  'What an author wrote: lessons, instructions, articles. Plain tags inside, from markdown or an editor.'

export const Lesson = () => (
  <Prose className="max-w-128">
    <h3>Gdy zapali się olej</h3>
    <ol>
      <li>Wyłącz palnik albo frytownicę.</li>
      <li>
        Zostaw wszystko przykryte na <mark>20 minut</mark>.
      </li>
    </ol>
    <blockquote>Nigdy nie lej wody.</blockquote>
  </Prose>
)
