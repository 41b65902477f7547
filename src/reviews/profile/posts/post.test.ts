/*
 * Pins down the rules of the post form: what is sent, when a form may be published and which parts
 * count as changed. Nearly every case is the same event with one or two fields replaced.
 */
import { expect, it } from 'vitest'
import { buildPostData, changedParts, EMPTY_POST_FORM, isComplete } from './post'

const day = { year: 2026, month: 5, day: 7 }
/**
 * Carries an address and a coupon on purpose, though a CALL button and an event send neither. It
 * has no end day, so the expected endDate comes from the start.
 */
const event = {
  ...EMPTY_POST_FORM,
  topicType: 'EVENT' as const,
  summary: 'Wino',
  eventTitle: 'Wieczór',
  eventStartDate: '2026-05-07',
  mediaUrl: 'https://photo.example/1',
  ctaType: 'CALL',
  ctaUrl: 'https://left.example',
  offerCoupon: 'LEFT',
}

it('sends what belongs to the kind of post', () => {
  expect(buildPostData(event)).toEqual({
    topicType: 'EVENT',
    summary: 'Wino',
    languageCode: 'pl',
    callToAction: { actionType: 'CALL' },
    media: [{ mediaFormat: 'PHOTO', sourceUrl: 'https://photo.example/1' }],
    event: { title: 'Wieczór', schedule: { startDate: day, endDate: day } },
  })
  // Without a title the whole event part goes, its dates included.
  expect(buildPostData({ ...event, eventTitle: '' })).not.toHaveProperty('event')
})

// Each row gives the name, the fields to replace and the expected answer. The first two stand on
// either side of the limit: the day before fails, the same day passes.
it.each([
  ['ends before it begins', { eventEndDate: '2026-05-06' }, false],
  ['ends on its first day', { eventEndDate: '2026-05-07' }, true],
  ['has a button to no web address', { ctaType: 'BOOK', ctaUrl: 'zarezerwuj' }, false],
  ['has a button to a page', { ctaType: 'BOOK', ctaUrl: 'https://piec.example/stolik?dzien=1' }, true],
])('an event that %s', (_, changes, isTaken) => {
  expect(isComplete({ ...event, ...changes })).toBe(isTaken)
})

// A button taken away is missing from the new data, yet must still be named.
it('names what was changed and what was taken away', () => {
  expect(changedParts(event, event)).toEqual([])
  expect(changedParts(event, { ...event, summary: 'Piwo', ctaType: '' })).toEqual(['summary', 'callToAction'])
})
