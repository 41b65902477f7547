/*
 * Walks through a small Tree by keyboard and checks after each key which row has the focus.
 */
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, it } from 'vitest'
import { Tree } from './Tree'

afterEach(cleanup)

/**
 * One node that holds another and one that holds nothing, so both kinds of row are passed.
 */
const nodes = [
  { id: 'pizza', label: 'Pizza', children: [{ id: 'red', label: 'Na czerwono' }] },
  { id: 'wine', label: 'Wino' },
]

it('is gone through, opened and closed with the arrow keys', async () => {
  // Without defaultOpen the tree starts folded.
  render(<Tree aria-label="Kategorie" nodes={nodes} onValueChange={() => {}} />)
  screen.getByRole('button', { name: 'Pizza' }).focus()
  const after = async (key: string) => {
    await userEvent.keyboard(`{${key}}`)
    return document.activeElement?.textContent
  }
  // The first press only opens the row; the focus stays.
  expect(await after('ArrowRight')).toBe('Pizza')
  expect(await after('ArrowDown')).toBe('Na czerwono')
  expect(await after('ArrowDown')).toBe('Wino')
  expect(await after('ArrowUp')).toBe('Na czerwono')
  // From a row without children, left goes to its holder; the next left closes that one and keeps
  // the focus there.
  expect(await after('ArrowLeft')).toBe('Pizza')
  expect(await after('ArrowLeft')).toBe('Pizza')
  // The children of a closed node are not drawn at all, rather than hidden.
  expect(screen.queryByText('Na czerwono')).toBeNull()
})
