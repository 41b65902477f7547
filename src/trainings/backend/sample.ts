/*
 * Fills the trainings of a sample organization: a full one about kitchen safety and a short second
 * one. Rows are inserted from the top down, as each level needs the ids of the one above:
 * training, modules, lessons, then questions, answers, assignments and progress. Ids are matched
 * to their source by position, so insert must return them in the order of its rows. Dates are
 * counted back from now, which keeps the story in proportion whenever the sample is filled.
 */
import { randomUUID } from 'node:crypto'
import type { Sample, SampleRoom } from '#backend/sample/sample'
import { files, modules, questions } from './sample/kitchenSafety'

/**
 * A negative number lies ahead: daysAgo(-9) is nine days from now.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString()

/** A training with everything in it, half read by one and passed by another, and one that is still being written. */
async function kitchenSafety({ insert, storeFile, run, organization: organization_id, people }: Sample) {
  const id = randomUUID()
  // Maps each word of files to its full storage path. The same paths serve for storing the files
  // and for naming them in lessons, so the two cannot drift apart.
  const paths = Object.fromEntries(
    Object.entries(files).map(([word, { name }]) => [word, `${organization_id}/${id}/${name}`]),
  )
  await insert('trainings', [
    {
      id,
      organization_id,
      title: 'Bezpieczeństwo w kuchni',
      description: 'Ogień, czystość i temperatury. Dla każdego, kto wchodzi na kuchnię.',
      is_mandatory: true,
      is_published: true,
      max_attempts: 3,
      due_days: 14,
      created_by: people.owner,
      created_at: daysAgo(40),
    },
  ])
  for (const [word, { content }] of Object.entries(files)) await storeFile('trainings', paths[word]!, content)
  const moduleIds = await insert(
    'training_modules',
    modules.map(({ title, text }, order_index) => ({ training_id: id, title, description: text, order_index })),
  )
  // Gives one flat list across all modules, while order_index starts at 0 again in each. Words in
  // braces, such as {plan}, become storage paths; a word that files lacks would end up in the text
  // as "undefined".
  const lessonIds = await insert(
    'training_lessons',
    modules.flatMap(({ lessons }, index) =>
      lessons.map(({ title, minutes, text, picture }, order_index) => ({
        module_id: moduleIds[index],
        title,
        content_type: picture ? 'image' : 'text',
        content_text: text.replace(/\{(\w+)\}/g, (_, word: string) => paths[word]!),
        content_url: picture && paths[picture],
        duration_minutes: minutes,
        order_index,
      })),
    ),
  )
  const questionIds = await insert(
    'training_questions',
    questions.map(({ text, type, why, points = 1 }, order_index) => ({
      training_id: id,
      question_text: text,
      question_type: type,
      explanation: why,
      points,
      order_index,
    })),
  )
  // The fully right answers by question id, in the form a quiz attempt stores: a list of ids for a
  // multiple question, a single id for the others.
  const right: Record<string, string | string[]> = {}
  for (const [index, { type, answers }] of questions.entries()) {
    const ids = await insert(
      'training_answers',
      answers.map(([answer_text, isRight = false], order_index) => ({
        question_id: questionIds[index],
        answer_text,
        is_correct: isRight,
        order_index,
      })),
    )
    // A wrong answer has no second element, so its id is filtered out. The question about washing
    // hands keeps three of its four ids.
    const correct = ids.filter((_, place) => answers[place]![1])
    right[questionIds[index]!] = type === 'multiple' ? correct : correct[0]!
  }

  // Due dates follow from the 14 due days: assigned 30 days ago means due 16 days ago, and
  // assigned 5 days ago means due in 9. The order of people matters below.
  const given = await insert('training_assignments', [
    {
      training_id: id,
      user_id: people.cashier,
      assigned_at: daysAgo(30),
      due_date: daysAgo(16),
      status: 'completed',
      started_at: daysAgo(29),
      completed_at: daysAgo(27),
      score: 80,
    },
    {
      training_id: id,
      user_id: people.cook,
      assigned_at: daysAgo(5),
      due_date: daysAgo(-9),
      status: 'in_progress',
      started_at: daysAgo(3),
    },
    { training_id: id, user_id: people.manager, assigned_at: daysAgo(30), due_date: daysAgo(16) },
  ])
  // Matches the assignments by position: the cashier has read all six lessons, the cook the first
  // two, the manager none.
  const read = [lessonIds, lessonIds.slice(0, 2), []]
  for (const [index, lessons] of read.entries()) {
    const assignment_id = given[index]!
    // The cashier's lessons are six hours apart, from 29 to 27.75 days ago, which ends before the
    // completion at 27. The cook's two are 3 and 2 days ago.
    const at = (place: number) => daysAgo(index === 0 ? 29 - place / 4 : 3 - place)
    await insert(
      'training_lesson_progress',
      lessons.map((lesson_id, place) => ({ assignment_id, lesson_id, completed: true, completed_at: at(place) })),
    )
    await insert(
      'training_lesson_views',
      lessons.map((lesson_id, place) => ({
        assignment_id,
        lesson_id,
        opened_at: at(place),
        closed_at: at(place),
        duration_seconds: 95 + place * 40,
      })),
    )
    await run('select access.follow_lessons($1, $2)', [id, assignment_id])
  }
  const last = questionIds.at(-1)!
  const wrong = await run<{ id: string }>('select id from training_answers where question_id = $1 and not is_correct', [
    last,
  ])
  // The cashier gets everything right but the last question. With points of 2, 1, 1 and 1 that is
  // 4 of 5, hence the score of 80; it is written by hand and has to be changed along with the
  // questions.
  await insert('training_quiz_attempts', [
    {
      assignment_id: given[0],
      score: 80,
      passed: true,
      answers: { ...right, [last]: wrong[0]!.id },
      completed_at: daysAgo(27),
    },
  ])
}

export default {
  after: ['staff/employees'],
  async fill(sample) {
    await kitchenSafety(sample)
    const [training_id] = await sample.insert('trainings', [
      {
        organization_id: sample.organization,
        title: 'Jak zamykamy kuchnię',
        description: 'Od ostatniego zamówienia do zgaszenia światła.',
        created_by: sample.people.owner,
        created_at: daysAgo(2),
      },
    ])
    const [module_id] = await sample.insert('training_modules', [{ training_id, title: 'Ostatnia godzina' }])
    await sample.insert('training_lessons', [
      {
        module_id,
        title: 'Piec i płyta',
        content_text: '<p>Piec gasimy po ostatniej pizzy. Popiół wynosi się dopiero rano, w metalowym wiadrze.</p>',
      },
    ])
  },
} satisfies SampleRoom
