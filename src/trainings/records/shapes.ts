/** Of a quiz: by the question's id the chosen answer's, or a list of them where several may be right. */
export type QuizAnswers = Record<string, string | string[]>

export interface WrittenAnswer {
  id: string
  answer_text: string
  is_correct: boolean
}

declare module '@/core/client/schema' {
  interface Shapes {
    'get_training_questions.answers': Pick<WrittenAnswer, 'id' | 'answer_text'>[]
    'submit_training_quiz.p_answers': QuizAnswers
    'get_participant_attempt.answers': QuizAnswers
    'training_quiz_attempts.answers': QuizAnswers
    'save_training_question.p_answers': WrittenAnswer[]
  }
}
