/*
 * Runs the rules of taking a training against a backend with two organisations, through the same
 * client calls that the app uses. The organisations and three people are made once; the training,
 * its lessons and the cook's assignment are made anew for each test and kept in shared variables
 * that the helpers read when they are called. Most steps act as a person with his own rights,
 * while raw SQL run as the service sets up what no person may do. A test that replaces the
 * assignment must therefore store the new id in the shared variable.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createFiles } from '@/core/client/files'
import clearLessonFiles from './backend/jobs/clear-lesson-files'

type Someone = Awaited<ReturnType<typeof as>>
type Choice = string | string[]
type Answer = { id: string; answer_text: string; is_correct: boolean }

/**
 * Set in the hooks below and read by the helpers, so the tests share them and cannot run side by
 * side.
 */
let house: Awaited<ReturnType<typeof twoOrganisations>>
let author: Someone
let cook: Someone
let colleague: Someone
let training: string
let lessons: string[]
let assignment: string

/**
 * Runs as the service and not as a person, for preparing data and for looking past what people may
 * see.
 */
const run = <Row = Record<string, unknown>>(sql: string) => house.backend.database.run<Row>(service, sql, [])

/**
 * Joins the person's ids with data and file access over his own connection, so that author.from or
 * cook.call is answered according to that person's rights.
 */
async function as(person: Person) {
  const connection = await house.connection(person)
  return { ...person, ...createData(connection), files: createFiles(connection)('trainings') }
}

beforeAll(async () => {
  house = await twoOrganisations()
  author = await as(await house.north.employee({ trainings: ['can_view', 'can_create', 'can_edit', 'can_delete'] }))
  cook = await as(await house.north.employee({ trainings: ['can_view'] }))
  colleague = await as(await house.north.employee({ trainings: ['can_view'] }))
})
// If the setup failed before the house was there, the question mark keeps this from adding a
// second error to the real one.
afterAll(() => house?.close())

/** Two lessons, published and given to the cook. */
beforeEach(async () => {
  // Clears what the last test left. It matters for give, which looks an assignment up by the
  // person alone.
  await run('delete from trainings')
  const { data } = await author
    .from('trainings')
    .insert({ organization_id: house.north.organization, title: 'Kuchnia', is_published: true, max_attempts: 2 })
    .select(['id'])
    .single()
  training = data!.id
  const part = await author
    .from('training_modules')
    .insert({ training_id: training, title: '1' })
    .select(['id'])
    .single()
  const made = await author
    .from('training_lessons')
    .insert(['Ręce', 'Ogień'].map((title) => ({ module_id: part.data!.id, title })))
    .select(['id'])
  // Kept in the order of insertion: lessons[0] is the one about hands, lessons[1] the one about
  // fire.
  lessons = made.data!.map(({ id }) => id)
  assignment = await give(cook)
})

async function give(person: Person) {
  const { error } = await author.call('assign_training', {
    p_training_id: training,
    p_user_ids: [person.uid],
    p_days: 7,
  })
  expect(error).toBeNull()
  // The call does not return the id, so it is read here. The first row for the person is taken
  // whatever its training, so he should hold only one assignment at a time.
  const [given] = await run<{ id: string }>(`select id from training_assignments where user_id = '${person.uid}'`)
  return given!.id
}

/** Adds a question; right answers are written with a star. */
async function ask(type: string, texts: string[], points = 1) {
  // The ids are made here, so that save can send the same question again and a test can name its
  // answers. For example, 'tak*' becomes the right answer with the text 'tak'.
  const id = randomUUID()
  const answers = texts.map((text) => ({
    id: randomUUID(),
    answer_text: text.replace('*', ''),
    is_correct: text.endsWith('*'),
  }))
  const question = {
    p_id: id,
    p_training_id: training,
    p_question_text: '?',
    p_question_type: type,
    p_explanation: 'bo',
  }
  const save = (given: Answer[] = answers, person = author) =>
    person.call('save_training_question', { ...question, p_points: points, p_answers: given })
  expect((await save()).error).toBeNull()
  // The text passed to is goes without the star; an unknown text throws, because nothing is found
  // to take the id from.
  return { id, answers, save, is: (text: string) => answers.find(({ answer_text }) => answer_text === text)!.id }
}

/**
 * Gives the message of a refusal or else the first row, so a test matches text for one and an
 * object for the other. Every call without an id is a new attempt and uses up a try.
 */
const submit = (answers: Record<string, Choice>, attempt = randomUUID(), person = cook) =>
  person
    .call('submit_training_quiz', { p_attempt_id: attempt, p_assignment_id: assignment, p_answers: answers })
    .then(({ data, error }) => error?.message ?? data![0])

/**
 * Without a time the argument is left out altogether, and is not sent as null.
 */
const finish = (lesson: string, at?: string, person = cook) =>
  person.call('finish_training_lesson', {
    p_assignment_id: assignment,
    p_lesson_id: lesson,
    ...(at && { p_completed_at: at }),
  })

/**
 * Read with the cook's own rights, so it also shows that he can see his assignment. It fails once
 * the assignment is deleted.
 */
const standing = async () => {
  const { data } = await cook.from('training_assignments').select().eq('id', assignment).single()
  return data!
}

it('shows who takes a quiz nothing that gives the answers away, and colleagues nothing of each other', async () => {
  const question = await ask('single', ['tak*', 'nie'])
  const { data } = await cook.call('get_training_questions', { p_training_id: training })
  // The comparison is exact, so an explanation or an is_correct slipping into the result would
  // fail here.
  expect(data).toEqual([
    {
      id: question.id,
      question_text: '?',
      question_type: 'single',
      points: 1,
      answers: question.answers.map(({ id, answer_text }) => ({ id, answer_text })),
    },
  ])
  // An attempt has to exist first; otherwise the colleague's empty list of attempts below would
  // prove nothing.
  await submit({ [question.id]: question.is('tak') })
  for (const table of ['training_questions', 'training_answers'] as const)
    expect((await cook.from(table).select()).data).toEqual([])
  for (const table of ['trainings', 'training_lessons', 'training_assignments', 'training_quiz_attempts'] as const)
    expect((await colleague.from(table).select()).data).toEqual([])
  // Tables hide rows by returning an empty list, whereas procedures refuse with 42501, the
  // PostgreSQL code for insufficient privilege.
  expect((await colleague.call('get_training_questions', { p_training_id: training })).error?.code).toBe('42501')
  expect((await colleague.call('get_participant_attempt', { p_assignment_id: assignment })).error?.code).toBe('42501')
})

it('treats an author of other trainings only as a reader of those that he was given', async () => {
  // The last right limits him to his own records; the training was made by the other author, so he
  // may only read it.
  const rights = ['can_view', 'can_create', 'can_edit', 'can_delete', 'scope_own_records']
  const writer = await as(await house.north.employee({ trainings: rights }))
  await ask('single', ['tak*', 'nie'])
  // Leaves a progress row of the cook, so that the empty list seen by the writer below means it is
  // hidden and not missing.
  await finish(lessons[0]!)
  await give(writer)
  expect((await writer.from('training_lessons').select()).data).toHaveLength(2)
  for (const table of ['training_questions', 'training_answers', 'training_lesson_progress'] as const)
    expect((await writer.from(table).select()).data).toEqual([])
  expect((await writer.from('training_assignments').select(['user_id'])).data).toEqual([{ user_id: writer.uid }])
  const changed = await writer.from('training_lessons').update({ title: 'x' }).eq('id', lessons[0]!)
  const added = await writer.from('training_modules').insert({ training_id: training, title: 'x' })
  expect([changed.error?.code, added.error?.code]).toEqual(['42501', '42501'])
})

it('lets nobody write a result of his own or of somebody else', async () => {
  const question = await ask('single', ['tak*', 'nie'])
  // Goes around the client with plain SQL under the cook's identity, so that the database itself
  // has to refuse. A statement that succeeded would give its result instead of a code and fail the
  // comparison.
  const write = (sql: string) =>
    house.backend.database
      .run({ role: 'authenticated', uid: cook.uid, sid: cook.sid }, sql, [])
      .catch(({ code }: { code: string }) => code)
  const given = `'${assignment}'`
  for (const sql of [
    `update training_assignments set status = 'completed', score = 100 where id = ${given}`,
    `insert into training_quiz_attempts (assignment_id, score, passed) values (${given}, 100, true)`,
    `insert into training_lesson_progress (assignment_id, lesson_id) values (${given}, '${lessons[0]}')`,
  ])
    expect(await write(sql)).toBe('42501')
  expect((await finish(lessons[0]!, undefined, colleague)).error?.code).toBe('42501')
  expect(await submit({ [question.id]: question.is('tak') }, undefined, colleague)).toMatch(/permission denied/)
  // The refused calls have left no trace: the assignment has not even been started.
  expect(await standing()).toMatchObject({ status: 'assigned', score: null })
})

it('scores by points, and only the exact set of right answers counts', async () => {
  // Four valid attempts follow, and the setup allows only two.
  await run('update trainings set max_attempts = null')
  const two = await ask('multiple', ['a*', 'b', 'c*'], 2)
  const one = await ask('true_false', ['Prawda', 'Fałsz*'], 1)
  // The questions weigh 2 and 1 points. Only the first right gives 2 of 3, so 67, which does not
  // pass; only the second gives 33. One right answer too few or one wrong too many earns nothing
  // for the question, and the order of choices does not matter.
  const cases: [Choice, string, number, boolean][] = [
    [[two.is('a'), two.is('c')], 'Prawda', 67, false],
    [[two.is('a')], 'Fałsz', 33, false],
    [[two.is('a'), two.is('b'), two.is('c')], 'Fałsz', 33, false],
    [[two.is('c'), two.is('a')], 'Fałsz', 100, true],
  ]
  for (const [chosen, other, score, passed] of cases)
    expect(await submit({ [two.id]: chosen, [one.id]: one.is(other) })).toMatchObject({ score, passed, total: 2 })
  // In turn a question left out, an empty choice, and an id that is no answer of the question. All
  // are refused as a whole and not scored as wrong.
  for (const answers of [
    { [two.id]: [two.is('a')] },
    { [two.id]: [], [one.id]: one.is('Fałsz') },
    { [one.id]: randomUUID() },
  ])
    expect(await submit(answers)).toMatch(/brakuje w nim odpowiedzi/)
})

it('saves a question with its answers or not at all, and earlier attempts still say what was chosen', async () => {
  const question = await ask('single', ['tak*', 'nie', 'może'])
  const [yes, no, maybe] = question.answers as [Answer, Answer, Answer]
  await submit({ [question.id]: yes.id })
  const saved = async () => {
    const { data } = await author
      .from('training_answers')
      .select(['id', 'answer_text', 'is_correct'])
      .order('order_index')
    return data
  }
  // Changes a text, swaps the order and blanks the third answer. The blank one is dropped, and the
  // other two keep their ids and come back in the new order.
  const corrected = [{ ...no, answer_text: 'Nie' }, yes, { ...maybe, answer_text: ' ' }]
  expect((await question.save(corrected)).error).toBeNull()
  expect(await saved()).toEqual(corrected.slice(0, 2))
  const { data } = await author.call('get_participant_attempt', { p_assignment_id: assignment })
  // The recorded choice is still found because the answer kept its id.
  expect(data).toMatchObject([{ passed: true, answers: { [question.id]: yes.id }, correct: [question.id] }])

  // a single choice has one right answer; a question needs a choice
  for (const wrong of [[yes, { ...no, is_correct: true }], [yes], [no, maybe]])
    expect((await question.save(wrong)).error?.message).toMatch(/^(Zaznacz|Dodaj)/)
  expect((await question.save([yes, no], cook)).error?.code).toBe('42501')
  // Still the earlier version, so a refused save has not replaced some of the answers.
  expect(await saved()).toEqual(corrected.slice(0, 2))
})

it('keeps a pass whatever is tried afterwards, and gives more attempts only with a new assignment', async () => {
  const question = await ask('single', ['tak*', 'nie'])
  const [right, wrong] = [{ [question.id]: question.is('tak') }, { [question.id]: question.is('nie') }]
  // A fixed id, so that both rounds of the loop are one attempt: of two tries one is left after
  // each.
  const attempt = randomUUID()
  // the answer was lost on the way, so it is sent again
  for (const _ of [1, 2]) expect(await submit(right, attempt)).toMatchObject({ passed: true, attempts_left: 1 })
  const { completed_at } = await standing()
  expect(await submit(wrong)).toMatchObject({ passed: false, attempts_left: 0, correct: 0 })
  // The failed try used up the last attempt but changed neither the status, the score nor the time
  // of completion.
  expect(await standing()).toMatchObject({ status: 'completed', score: 100, completed_at })
  const { data } = await cook.call('get_training_result', { p_assignment_id: assignment })
  expect(data).toMatchObject([{ attempt_id: attempt, passed: true, correct: 1 }])
  expect(await submit(right)).toMatch(/podejścia .* wykorzystane/)

  await author.from('training_assignments').delete().eq('id', assignment)
  // The helpers read the shared variable, so from here on submit and standing work with the new
  // assignment, which has both tries again.
  assignment = await give(cook)
  expect(await submit(wrong)).toMatchObject({ attempts_left: 1 })
  expect(await standing()).toMatchObject({ status: 'failed', score: 0, completed_at: null })
})

it('counts a lesson that was finished without a network, once, and ends a training without a quiz with its last', async () => {
  // Moves the assignment back, so that a lesson finished an hour ago still falls after it.
  await run(`update training_assignments set assigned_at = now() - interval '1 day'`)
  // One hour ago, with the offset written as the database returns it, so that the times can be
  // compared as text.
  const onTheTram = new Date(Date.now() - 3_600_000).toISOString().replace('Z', '+00:00')
  for (const _ of [1, 2]) expect((await finish(lessons[0]!, onTheTram)).error).toBeNull()
  // The same lesson sent twice gives 50 and not 100, and the training starts at the time that was
  // reported, not when it arrived.
  expect(await standing()).toMatchObject({ status: 'in_progress', started_at: onTheTram, progress_percent: 50 })
  await finish(lessons[1]!, onTheTram)
  expect(await standing()).toMatchObject({ status: 'completed', completed_at: onTheTram, progress_percent: 100 })
  // both were taken back before it could be sent
  expect((await finish(randomUUID())).error).toBeNull()
  await author.from('training_assignments').delete().eq('id', assignment)
  expect((await finish(lessons[0]!)).error).toBeNull()
})

it('follows the lessons and the quiz while they change, so that nobody is left in a training without an end', async () => {
  const question = await ask('single', ['tak*', 'nie'])
  await finish(lessons[0]!)
  const { data } = await author.from('training_lessons').select(['module_id']).eq('id', lessons[0]!).single()
  const lesson = { module_id: data!.module_id, title: 'Noże' }
  const added = await author.from('training_lessons').insert(lesson).select(['id']).single()
  // One of now three lessons is finished, hence 33.
  expect(await standing()).toMatchObject({ status: 'in_progress', progress_percent: 33 })
  for (const id of [added.data!.id, lessons[1]!]) await author.from('training_lessons').delete().eq('id', id)
  // Only the finished lesson is left, so the share is 100, but the quiz still keeps the training
  // open.
  expect(await standing()).toMatchObject({ status: 'in_progress', progress_percent: 100 })
  await author.from('training_questions').delete().eq('id', question.id)
  // Deleting the last question completes the training without any call by the cook, who would
  // otherwise have nothing left to do.
  expect(await standing()).toMatchObject({ status: 'completed', completed_at: expect.any(String) as string })
})

it('counts how long a lesson was before his eyes, however often and late that is told', async () => {
  await run(`update training_assignments set assigned_at = now() - interval '1 day'`)
  const view = { p_id: randomUUID(), p_assignment_id: assignment, p_lesson_id: lessons[0]! }
  // Ten minutes ago, which leaves every closing time below in the past.
  const opened = Date.now() - 600_000
  const at = (seconds: number) => new Date(opened + seconds * 1000).toISOString()
  // Pairs of seconds reported and seconds until closing. The late 30 does not lower the 60, and
  // 9999 is cut to the 95 that the view was open.
  for (const [seconds, closed] of [
    [0, 0],
    [60, 90],
    [30, 30],
    [9999, 95],
  ] as const)
    await cook.call('record_training_lesson_view', {
      ...view,
      p_seconds: seconds,
      p_opened_at: at(0),
      p_closed_at: at(closed),
    })
  const { data } = await author.call('get_training_activity', { p_assignment_id: assignment })
  // One opening for four reports, as they share an id. The lesson that was not opened has no row,
  // and looking at a lesson does not finish it.
  expect(data).toMatchObject([{ lesson_id: lessons[0], completed: false, openings: 1, seconds: 95 }])
})

it('waits with an assigned draft, and blocks the system only for whoever can finish', async () => {
  const blocking = (person = cook) =>
    person.call('get_blocking_training', { p_organization_id: house.north.organization }).then(({ data }) => data)
  expect(await blocking()).toBeNull()
  await run('update trainings set blocks_system = true')
  expect(await blocking()).toBe(training)
  expect(await blocking(colleague)).toBeNull()

  await author.from('trainings').update({ is_published: false }).eq('id', training)
  // While it is a draft, the training neither blocks nor shows its assignment. The assignment is
  // kept, as the training blocks again once published.
  expect([await blocking(), (await cook.from('training_assignments').select()).data]).toEqual([null, []])
  await author.from('trainings').update({ is_published: true }).eq('id', training)

  const question = await ask('single', ['tak*', 'nie'])
  // Still blocked before each of the two tries; once they are used up he cannot pass any more, so
  // the block is lifted.
  for (const left of [1, 0]) {
    expect(await blocking()).toBe(training)
    expect(await submit({ [question.id]: question.is('nie') })).toMatchObject({ attempts_left: left })
  }
  expect(await blocking()).toBeNull()

  // Has no right to view trainings, so he could not finish this one and must not be locked out by
  // it.
  const waiter = await as(await house.north.employee({ tasks: ['can_view'] }))
  await give(waiter)
  expect(await blocking(waiter)).toBeNull()
})

it('shows readers the files of their lessons, also when the training is gone for which they were stored', async () => {
  // An id that belongs to no training, so access to the files cannot come from the folder they are
  // stored in.
  const other = randomUUID()
  const [lent, unused] = ['1-a.jpg', '2-b.jpg'].map((name) => `${house.north.organization}/${other}/${name}`)
  for (const path of [lent!, unused!]) expect((await author.files.upload(path, new Blob(['x']))).error).toBeNull()
  const lesson = { content_text: `<p>Zobacz</p><img src="${lent}">` }
  await author.from('training_lessons').update(lesson).eq('id', lessons[0]!)
  const { data } = await cook.files.signedUrls([lent!, unused!], 60)
  expect(data).toEqual([expect.stringContaining('1-a.jpg'), null])
  expect((await colleague.files.signedUrls([lent!], 60)).data).toEqual([null])

  // Makes the files look two days older, runs the clearing job and tells for each file whether the
  // author can still open it.
  const daysLater = async () => {
    await house.seed(`update files.trainings set updated_at = updated_at - interval '2 days'`)
    await clearLessonFiles.work({
      backend: house.backend,
      run: (sql, values) => house.backend.database.run(service, sql, values),
      due: new Date(),
    })
    return (await author.files.signedUrls([lent!, unused!], 60)).data!.map(Boolean)
  }
  // Age alone does not remove a file: the one shown in a lesson stays, and the one used nowhere
  // goes.
  expect(await daysLater()).toEqual([true, false])
  await author.from('training_lessons').update({ content_text: null }).eq('id', lessons[0]!)
  // Taking the image out of the lesson renews the file's time, so its wait starts when it was last
  // used and not when it was uploaded.
  const noted = await house.backend.database.run(
    service,
    `select from files.trainings where path = $1 and updated_at > now() - interval '1 minute'`,
    [lent!],
  )
  expect(noted).toHaveLength(1)
  expect(await daysLater()).toEqual([false, false])
})
