/*
 * Turns the list of everyday problems into articles, each with the problem, a drawing and the ways
 * to solve it, and ends with a link to sign up. The texts and the drawings come ready from day, so
 * the order and number of articles are settled there.
 */
import { ArrowRight, Check } from 'lucide-react'
import { Chapter } from '../frame/Chapter'
import { problems } from './day'

/**
 * The id is the target of the second button in the home page's hero. Each problem's text is its
 * React key, and so is each solution's title within its article, so neither may repeat. The piece
 * is already an element and is placed as it is.
 */
export const Problems = () => (
  <Chapter
    id="funkcje"
    about="Jakie problemy rozwiązuje?"
    title="Znasz te problemy? My je rozwiązujemy"
    text="Masz kebab, pizzerię, food trucka albo kawiarnię? Ten dzień wygląda znajomo."
  >
    {problems.map(({ problem, description, piece, solutions }) => (
      <article key={problem} className="s-ask">
        <header>
          <p>Problem który znasz:</p>
          <h3>{problem}</h3>
          <p>{description}</p>
        </header>
        {piece}
        <div className="s-ask__how">
          <p>
            <Check aria-hidden />
            Jak Kelmora Ci pomoże:
          </p>
          <dl>
            {solutions.map(([title, desc]) => (
              <div key={title}>
                <dt>{title}</dt>
                <dd>{desc}</dd>
              </div>
            ))}
          </dl>
        </div>
      </article>
    ))}
    <div className="s-after">
      <a className="k-btn k-btn--primary s-call" href="/auth?tab=signup">
        Chcę to mieć - zaczynam za darmo <ArrowRight aria-hidden />
      </a>
      <p>Konto zakładasz bez karty. Płacisz dopiero, gdy wybierzesz pakiet.</p>
    </div>
  </Chapter>
)
