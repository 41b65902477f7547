import { ChevronDown } from 'lucide-react'
import type { ReactNode } from 'react'

interface QuestionsProps {
  /** questions of one group open one at a time */
  group: string
  questions: readonly { question: string; answer: ReactNode }[]
}

/** Questions that open their answers, without a script. */
export const Questions = ({ group, questions }: QuestionsProps) => (
  <div className="s-questions">
    {questions.map(({ question, answer }) => (
      <details key={question} name={group}>
        <summary>
          {question}
          <ChevronDown aria-hidden />
        </summary>
        <div>{typeof answer === 'string' ? <p>{answer}</p> : answer}</div>
      </details>
    ))}
  </div>
)
