/*
 * Checks where a press leads in the rendered layouts, and which language and texts a form ends up
 * with. The layout tests go through show, which builds a form with displayOf, renders it by the
 * template's variant and returns a mock that records the way taken. The language and text tests
 * call the plain functions directly.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { displayOf } from './display'
import { detectFormLanguage, getEnabledFormLanguages, type TemplateTexts } from './languages'
import { renderReviewFormLayout } from './renderReviewFormLayout'
import { getReviewFormTemplate } from './templates'

// The layouts lead on by a timeout, so the fake clock must be in place before anything is rendered
// or pressed.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  // Unmounting clears the layouts' timers, so it comes before the real clock returns.
  cleanup()
  vi.useRealTimers()
})

/**
 * Only the title has words of its own; in Polish the null fields become empty strings in
 * displayOf.
 */
const form = (template_id: string, template_texts: TemplateTexts = {}) => ({
  template_id,
  template_texts,
  form_title: 'Smakowało?',
  subtitle_text: null,
  button_text: '',
  greeting_text: null,
  private_button_text: null,
  footer_text: null,
  location_label: null,
  logo_url: null,
})

/**
 * What a test passes in more is spread last and so replaces the defaults, such as hasGoogle.
 */
function show(template: string, more: { hasGoogle?: boolean; threshold?: number; onTextEdit?: () => void } = {}) {
  const led = vi.fn<(way: string, rating?: number) => void>()
  const tpl = getReviewFormTemplate(template)
  render(
    renderReviewFormLayout(
      {
        tpl,
        form: displayOf(form(template), 'pl'),
        visible: true,
        locationName: 'Piec',
        reviewCount: 10,
        hasGoogle: true,
        onGoogleClick: () => led('Google'),
        // Passes the rating even when there is none, which is why the rows below expect an
        // undefined after 'private'.
        onPrivate: (rating) => led('private', rating),
        ...more,
      },
      tpl.variant,
    ),
  )
  return led
}

// The rows cover both sides of the usual threshold of 4, thresholds of 5 and 1, and a missing
// Google, where even a 5 goes to the private way with its rating.
it.each([
  ['emoji', /^4,/, {}, ['Google']],
  ['emoji', /^3,/, {}, ['private', 3]],
  ['patisserie', /^4,/, { threshold: 5 }, ['private', 4]],
  ['forms', /^1,/, { threshold: 1 }, ['Google']],
  ['material', /^5,/, { hasGoogle: false }, ['private', 5]],
  ['thumbs', /^Dobrze/, {}, ['Google']],
  ['thumbs', /^Dobrze/, { hasGoogle: false }, ['private', undefined]],
  ['thumbs', /^Źle/, {}, ['private', undefined]],
  ['classic', /Mogło być lepiej/, {}, ['private', undefined]],
])('%s leads whoever presses %s with %o to %o', (template, button, more, way) => {
  const led = show(template, more)
  fireEvent.click(screen.getByRole('button', { name: button }))
  vi.runAllTimers()
  // Compares the whole list of calls, so leading on twice would fail too.
  expect(led.mock.calls).toEqual([way])
})

it('leads nowhere while its texts are written', () => {
  const led = show('emoji', { onTextEdit: () => {} })
  fireEvent.click(screen.getByRole('button', { name: /^5,/ }))
  // Without running the timers, a lead that is merely delayed would go unnoticed.
  vi.runAllTimers()
  expect(led).not.toHaveBeenCalled()
})

it('speaks the guest’s language where the form does, else offers a choice', () => {
  const translations = Object.fromEntries(['de', 'en', 'xx'].map((code) => [code, { enabled: true }]))
  const enabled = getEnabledFormLanguages({ translations })
  // The unknown code 'xx' is dropped although it is switched on.
  expect(enabled).toEqual(['de', 'en'])
  expect(detectFormLanguage(enabled, 'de-AT')).toEqual({ lang: 'de', showSwitcher: false })
  expect(detectFormLanguage(enabled, 'pl')).toEqual({ lang: 'pl', showSwitcher: false })
  // English is preferred to German, though German comes first in the list.
  expect(detectFormLanguage(enabled, 'it')).toEqual({ lang: 'en', showSwitcher: true })
  expect(detectFormLanguage([], 'it')).toEqual({ lang: 'pl', showSwitcher: false })
})

it('takes the owner’s words for this template and language first; an emptied text stays empty', () => {
  const texts: TemplateTexts = {
    emoji: { form_title: 'Jak było?', footer_text: 'RODO' },
    'emoji:en': { footer_text: '' },
  }
  expect(displayOf(form('emoji', texts), 'pl')).toMatchObject({ form_title: 'Jak było?', footer_text: 'RODO' })
  // The title has no English words from the owner, so the default text wins over the Polish one.
  // The emptied footer is not null and therefore holds.
  expect(displayOf(form('emoji', texts), 'en')).toMatchObject({ form_title: 'How was your visit?', footer_text: '' })
  // With neither an owner's nor a default German footer, the Polish one is shown.
  expect(displayOf(form('emoji', texts), 'de').footer_text).toBe('RODO')
  // Texts written for one template do not carry over to another, so the form's own title returns.
  expect(displayOf(form('emoji', texts), 'pl', 'thumbs').form_title).toBe('Smakowało?')
})
