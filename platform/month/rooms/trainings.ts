/*
 * Plays one training on day 2, from writing it to the learners' quiz attempts, and records in
 * `books.trained` the result each person should end up with. `teach` has to come first, because
 * `learn` looks up the assignment it creates. The planner and both functions share the training's
 * id, and the question list serves both for writing the quiz and for answering it.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { given, type Person } from '../person'
import type { World } from '../world'

/**
 * The points decide the possible scores: knowing both questions gives 100, only the first 3 of 5,
 * which is 60, and none gives 0.
 */
const questions = [
  { text: 'Ile stopni ma lodówka?', right: '4', wrong: '12', points: 3 },
  { text: 'Kto myje ręce?', right: 'Każdy', wrong: 'Nikt', points: 2 },
]
/**
 * A score equal to this passes, so knowing the first question alone is just enough.
 */
const passing = 60

/** The owner writes a lesson and a quiz, and gives them to everybody at the till. */
async function teach({ company, people }: World, training: string): Promise<void> {
  const { client } = await company.owner.comesIn()
  const place = { organization_id: company.organization }
  await given(
    client
      .from('trainings')
      .insert({ ...place, id: training, title: 'Higiena', passing_score: passing, max_attempts: 2 })
      .select(['id']),
  )
  const part = client.from('training_modules').insert({ ...place, training_id: training, title: 'Kuchnia' })
  const { id: module_id } = await given(part.select(['id']).single())
  const lesson = { ...place, module_id, title: 'Lodówka', content_text: '<p>Cztery stopnie.</p>' }
  await given(client.from('training_lessons').insert(lesson).select(['id']))
  for (const { text, right, wrong, points } of questions) {
    const { error } = await client.call('save_training_question', {
      p_id: randomUUID(),
      p_training_id: training,
      p_question_text: text,
      p_question_type: 'single',
      p_explanation: null,
      p_points: points,
      p_answers: [right, wrong].map((answer_text) => ({
        id: randomUUID(),
        answer_text,
        is_correct: answer_text === right,
      })),
    })
    if (error) throw new Error(error.message)
  }
  // Published only once the lesson and all questions are in place, and assigned after that.
  await given(client.from('trainings').update({ is_published: true }).eq('id', training).select(['id']))
  const learners = [people.ola!, people.kuba!, people.iga!].map(({ id }) => id)
  await given(client.call('assign_training', { p_training_id: training, p_user_ids: learners, p_days: 7 }))
}

/** Reads the lesson and answers; of the questions, so many as he knows. */
async function learn({ books }: World, training: string, person: Person, known: number): Promise<void> {
  const { client } = await person.comesIn()
  // Filtered by training alone, so `single` counts on the learner seeing no assignment but his
  // own.
  const assigned = client.from('training_assignments').select(['id']).eq('training_id', training)
  const { id: p_assignment_id } = await given(assigned.single())
  await client.call('start_training', { p_assignment_id })
  for (const { id } of await given(client.from('training_lessons').select(['id'])))
    await client.call('finish_training_lesson', { p_assignment_id, p_lesson_id: id })
  const asked = await given(client.call('get_training_questions', { p_training_id: training }))
  const answers = asked.map(({ id, question_text, answers: offered }) => {
    // Questions are matched by text, so the order in which the server gives them does not matter.
    // Places below `known` are answered rightly: with `known` at 1 the fridge question is right
    // and the other wrong.
    const place = questions.findIndex(({ text }) => text === question_text)
    const chosen = questions[place]![place < known ? 'right' : 'wrong']
    return [id, offered.find(({ answer_text }) => answer_text === chosen)!.id]
  })
  const attempt = { p_attempt_id: randomUUID(), p_assignment_id, p_answers: Object.fromEntries(answers) }
  await given(client.call('submit_training_quiz', attempt))
  const earned = questions.slice(0, known).reduce((sum, { points }) => sum + points, 0)
  const score = (100 * earned) / questions.reduce((sum, { points }) => sum + points, 0)
  const before = books.trained.get(person.name)
  // A pass is never replaced by a fail. Ola's 100 survives her later 0, while Kuba's first 0 gives
  // way to 60 and becomes `completed`. Iga's only attempt, 0, is stored as `failed`.
  if (!before || score >= passing || before.score < passing)
    books.trained.set(person.name, { training, score, status: score >= passing ? 'completed' : 'failed' })
}

export function planTrainings(world: World, agenda: Agenda): void {
  const { ola, kuba, iga } = world.people
  if (agenda.number !== 2) return
  const training = randomUUID()
  agenda.at('08:20', () => teach(world, training))
  agenda.at('12:40', () => learn(world, training, ola!, 2))
  agenda.at('12:50', () => learn(world, training, kuba!, 0))
  agenda.at('15:20', () => learn(world, training, kuba!, 1))
  // who has passed stays so, whatever he tries after that
  agenda.at('15:30', () => learn(world, training, ola!, 0))
  agenda.at('16:30', () => learn(world, training, iga!, 0))
}
