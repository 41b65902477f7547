/*
 * Holds the labels of the cash count, each in the order Polish, English, Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape against RoomTexts while the exported type keeps its exact keys.
 */
export default {
  cashCount: {
    way: ['Sposób liczenia', 'How to count', 'Спосіб підрахунку'],
    pieces: ['Nominały', 'Notes and coins', 'Номінали'],
    amount: ['Kwota', 'Amount', 'Сума'],
    countPieces: ['Policz nominały', 'Count the notes and coins', 'Порахуйте номінали'],
    cash: ['Kwota gotówki', 'Cash', 'Сума готівки'],
    missing: [
      'Wpisz policzoną kwotę gotówki (nawet 0)',
      'Enter the cash you counted, even if it is 0',
      'Введіть пораховану суму готівки (навіть 0)',
    ],
    yes: ['Tak', 'Yes', 'Так'],
    no: ['Nie', 'No', 'Ні'],
  },
} satisfies RoomTexts
