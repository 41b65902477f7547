/*
 * Fills the purchases part of a sample organization: contractors, then contracts, then expenses.
 * The contractors go in first because the expenses find theirs in the database by the beginning of
 * the name. Contracts bring their own suppliers and depend on nothing inserted here.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { addContracts } from './sample/contracts'
import { addExpenses } from './sample/expenses'

/**
 * Spread before each contractor's own fields, so these are defaults: the mill overrides the city
 * with Białystok, and the Italian supplier overrides both.
 */
const inWarsaw = { city: 'Warszawa', country_type: 'krajowy' }

/**
 * Expenses paid in cash need a safe among the cash registers, and nothing in this room inserts
 * one.
 */
export default {
  after: ['cash'],
  async fill(sample) {
    const { insert, organization } = sample
    // The names matter beyond display. Młyn, Latteria, Zieleniak, Gazela and Bezszkodnik are the
    // beginnings that the sample expenses search for, so renaming one of them here makes the
    // lookup there fail. Two names with the same beginning would leave the choice to the order of
    // the rows.
    await insert(
      'contractors',
      [
        {
          company_name: 'Młyn Podlaski Sp. z o.o.',
          nip: '5422011856',
          address: 'ul. Składowa 12',
          postal_code: '15-399',
          city: 'Białystok',
          email: 'zamowienia@mlynpodlaski.example',
          phone: '85 740 11 20',
          category: 'dostawca',
          notes: 'Mąka typ 00, dostawy we wtorki i piątki przed 9:00.',
          bank_account_number: '61 1090 1014 0000 0712 1981 2874',
        },
        {
          company_name: 'Latteria Sery Włoskie S.C.',
          nip: '1130048483',
          address: 'ul. Grochowska 207',
          postal_code: '04-077',
          email: 'biuro@latteria.example',
          phone: '22 610 45 00',
          category: 'dostawca',
        },
        {
          company_name: 'Zieleniak Hurt Warzyw Anna Kos',
          nip: '1132567709',
          address: 'ul. Bakalarska 11',
          postal_code: '02-212',
          phone: '601 204 318',
          category: 'dostawca',
        },
        {
          company_name: 'Gazela Napoje Sp. z o.o.',
          nip: '9512190451',
          address: 'ul. Postępu 6',
          postal_code: '02-676',
          email: 'handlowy@gazelanapoje.example',
          phone: '22 843 17 60',
          category: 'dostawca',
        },
        {
          company_name: 'Bezszkodnik DDD Sp. z o.o.',
          nip: '7010387263',
          address: 'ul. Krakowiaków 44',
          postal_code: '02-255',
          email: 'serwis@bezszkodnik.example',
          phone: '22 868 30 12',
          category: 'inny',
          notes: 'Przegląd stacji deratyzacyjnych raz w miesiącu.',
        },
        {
          company_name: 'EkoOlej Odbiór Odpadów Sp. z o.o.',
          nip: '8133612048',
          address: 'ul. Przemysłowa 3',
          postal_code: '05-800',
          city: 'Pruszków',
          phone: '22 758 90 01',
          category: 'odbiorca',
        },
        {
          company_name: 'Studio Architektury Lipowa',
          nip: '1182094414',
          address: 'ul. Lipowa 8/3',
          postal_code: '00-316',
          email: 'faktury@lipowa.example',
          category: 'odbiorca',
          delivery_addresses: [
            { name: 'Biuro', country: 'PL', address_l1: 'ul. Lipowa 8/3, 00-316 Warszawa', address_l2: 'II piętro' },
          ],
        },
        {
          company_name: 'Frantoio Colli Toscani S.r.l.',
          nip: 'IT01234567890',
          address: 'Via dei Colli 15',
          postal_code: '53100',
          city: 'Siena',
          country_type: 'zagraniczny',
          email: 'export@collitoscani.example',
          phone: '+39 0577 123 456',
          category: 'dostawca',
        },
      ].map((contractor) => ({ organization_id: organization, ...inWarsaw, ...contractor })),
    )
    await addContracts(sample)
    // Has to stay after the contractors above, which it reads back with a query.
    await addExpenses(sample)
  },
} satisfies SampleRoom
