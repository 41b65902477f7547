/*
 * Fills the sample's HACCP registers one after another, each awaited, so an error in one stops
 * those behind it. None of them reads rows that another of them entered, but some look up
 * contractors and cleanliness areas that must exist before.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { fillCleanliness } from './sample/cleanliness'
import { fillCoolings } from './sample/cooling'
import { fillDeliveries } from './sample/delivery'
import { fillDocuments } from './sample/documents'
import { fillPests } from './sample/pests'
import { fillTemperatures } from './sample/temperature'
import { fillThermal } from './sample/thermal'
import { fillWaste } from './sample/waste'

export default {
  after: ['purchases', 'staff/employees'],
  async fill(sample) {
    await fillTemperatures(sample)
    await fillThermal(sample)
    await fillCoolings(sample)
    await fillWaste(sample)
    await fillDeliveries(sample)
    await fillCleanliness(sample)
    await fillDocuments(sample)
    await fillPests(sample)
  },
} satisfies SampleRoom
