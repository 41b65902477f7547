import { expect, it } from 'vitest'
import { buildPostData, changedParts, EMPTY_POST_FORM } from './post'

const day = { year: 2026, month: 5, day: 7 }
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
  expect(buildPostData({ ...event, eventTitle: '' })).not.toHaveProperty('event')
})

it('names what was changed and what was taken away', () => {
  expect(changedParts(event, event)).toEqual([])
  expect(changedParts(event, { ...event, summary: 'Piwo', ctaType: '' })).toEqual(['summary', 'callToAction'])
})
