/*
 * Checks the arithmetic of lighter colours, the fallback to indigo and the style of a custom
 * theme.
 */
import { expect, it } from 'vitest'
import { getDisplayTheme, lightenColor, stageStyle } from './displayThemes'

it.each([
  ['#1e1b4b', 8, '#322f5f'],
  ['#1e1b4b', 50, '#9e9bcb'],
  ['#f0f0f0', 20, '#ffffff'],
])('lightens %s by %i', (colour, percent, lighter) => expect(lightenColor(colour, percent)).toBe(lighter))

it('dresses a screen without a theme in indigo, and one of its own in what was chosen', () => {
  // Every plain object inherits 'toString', so a lookup without a check for own keys would find a
  // function instead of a theme.
  expect(getDisplayTheme('toString')).toBe(getDisplayTheme(null))
  const own = { background_theme: 'custom' as const, custom_bg_color: '', custom_text_color: null }
  expect(stageStyle(own)).toMatchObject({ color: '#ffffff', '--accent': '#ffffff', '--spot-1': '#514e7e' })
})
