// @vitest-environment happy-dom
import { runInThisContext } from 'node:vm'
import { beforeAll, expect, test } from 'vitest'
import { lostScript } from './lostScript'

// Runs the script's text in the global scope once; its listener on `window` then serves every row
// below.
beforeAll(() => {
  for (const { children } of lostScript().transformIndexHtml()) runInThisContext(children)
})

test.each([
  ['<output></output>', 'SCRIPT', true],
  ['<output></output>', 'IMG', false],
  ['<main data-early>Logowanie</main>', 'SCRIPT', true],
  ['<main>Koszyk</main>', 'SCRIPT', false],
])('in %s a lost %s leads to the notice: %s', (drawn, lost, isTold) => {
  document.body.innerHTML = `<div id="root">${drawn}</div>`
  // This event does not bubble. It reaches `window` only because the script listens in the capture
  // phase.
  document.body.appendChild(document.createElement(lost)).dispatchEvent(new Event('error'))
  expect(document.querySelector('#root [role=alert] button') !== null).toBe(isTold)
})
