/*
 * Enters deliveries to the first branch and ties each to a contractor of the organization where
 * one is found. The list holds only what differs between deliveries; the row built for each starts
 * from a delivery in good order, and the entry's own fields then replace those defaults.
 */
import type { Sample } from '#backend/sample/sample'
import { minutesAgo } from './when'

const DAY = 24 * 60

/**
 * Fields that fillDeliveries doesn't take out by name go into the row as they stand, so they must
 * be named like its columns. Each product is a name, a quantity and a unit, in that order.
 */
const deliveries = [
  {
    days: 0.15,
    supplier: 'Zieleniak',
    measured: 6.2,
    products: [
      ['Pomidory', '12', 'kg'],
      ['Rukola', '3', 'kg'],
      ['Bazylia', '20', 'opak'],
    ],
  },
  {
    days: 1,
    supplier: 'Latteria',
    measured: 3.4,
    invoice_number: 'FV/1182/2026',
    products: [
      ['Mozzarella', '15', 'kg'],
      ['Ser ricotta', '4', 'kg'],
    ],
  },
  { days: 3, supplier: 'Młyn', invoice_number: 'FS 2210/26', products: [['Mąka typ 00', '10', 'opak']] },
  {
    days: 4,
    supplier: 'Latteria',
    measured: 11.8,
    products: [['Śmietanka 36%', '12', 'l']],
    temperature_acceptable: false,
    overall_status: 'rejected',
    rejection_reason: 'Za ciepła, agregat w samochodzie nie działał.',
  },
]

export async function fillDeliveries({ insert, run, organization, branches, people }: Sample): Promise<void> {
  const contractors = await run<{ id: string; company_name: string }>(
    'select id, company_name from contractors where organization_id = $1',
    [organization],
  )
  // All rows go in with a single insert, after the contractors have been read.
  await insert(
    'haccp_delivery_controls',
    deliveries.map(({ days, supplier, measured, products, ...control }) => {
      // The list has only the beginning of a company's name, and case counts. Without a match the
      // delivery is still entered, with that short name and no contractor_id.
      const contractor = contractors.find(({ company_name }) => company_name.startsWith(supplier))
      // `control` is spread last on purpose: the rejected cream sets temperature_acceptable to
      // false over the true above it. Put earlier, it would be overwritten and the delivery would
      // be rejected with an acceptable temperature.
      return {
        organization_id: organization,
        branch_id: branches[0],
        delivery_date: minutesAgo(days * DAY),
        contractor_id: contractor?.id,
        supplier_name: contractor?.company_name ?? supplier,
        temperature_on_arrival: measured,
        products: products.map(([name, quantity, unit]) => ({ name, quantity, unit, batch: '', expiry: '' })),
        vehicle_cleanliness: 'clean',
        packaging_condition: 'intact',
        organoleptic_assessment: 'acceptable',
        labels_correct: true,
        expiry_dates_valid: true,
        temperature_acceptable: true,
        controlled_by: people.cook,
        ...control,
      }
    }),
  )
}
