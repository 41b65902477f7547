/*
 * Pins down two rules of the task list: who owes an answer, and how tasks are grouped and ordered.
 * Both work on plain objects, without rendering or a backend.
 */
import { expect, it } from 'vitest'
import { awaits, sortByDue, sortTasksIntoBranchCards } from './cards'

it.each([
  ['his own task that nobody has answered', 'me', null, false],
  ['his own task that he answered last', 'me', 'me', false],
  ['his own task that a branch has answered', 'me', 'cook', true],
  ['a new task from somebody else', 'boss', null, true],
  ['a task from somebody else that he answered last', 'boss', 'me', false],
  ['a task from somebody else where a colleague answered last', 'boss', 'cook', true],
])('says whether the user owes an answer: %s', (_, created_by, last_response_user_id, expected) => {
  expect(awaits({ created_by, last_response_user_id }, 'me')).toBe(expected)
})

it('puts tasks into cards: those for several branches first, then by branch, each by its day', () => {
  const task = (title: string, branch: string | null, due_date: string | null, type = 'single') => ({
    title,
    branch_id: branch,
    branch_name: branch && branch.toUpperCase(),
    assignment_type: type,
    due_date,
    created_at: '2027-01-10T12:00:00Z',
  })
  // The task without a day is placed by its created_at, 10 January at noon, so it follows 'soon'
  // of 9 January within OLD.
  const tasks = [
    task('without a branch', null, '2027-01-01'),
    task('without a day', 'old', null),
    task('late', 'new', '2027-01-20'),
    task('soon', 'old', '2027-01-09'),
    task('for all', null, '2027-01-30', 'multi'),
  ]
  // 'new' stands before 'old' here, so NEW comes first although its only task is due later than
  // those of OLD.
  const cards = sortTasksIntoBranchCards(sortByDue(tasks), [{ id: 'new' }, { id: 'old' }], {
    several: 'Several',
    none: 'None',
  })
  expect(cards.map((card) => [card.name, ...card.tasks.map(({ title }) => title)])).toEqual([
    ['Several', 'for all'],
    ['NEW', 'late'],
    ['OLD', 'soon', 'without a day'],
    ['None', 'without a branch'],
  ])
})
