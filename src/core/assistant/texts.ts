/*
 * Holds the assistant's wording, looked up by keys such as 'assistant.noAnswer'. Each entry lists
 * Polish, English and Ukrainian in this order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The position decides the language, so swapped entries would still type-check; `satisfies` checks
 * the shape and keeps the exact keys.
 */
export default {
  assistant: {
    invitation: ['Zapytaj o dane z systemu', 'Ask about the data in the system', 'Запитайте про дані в системі'],
    placeholder: ['Napisz wiadomość...', 'Write a message...', 'Напишіть повідомлення...'],
    noAnswer: ['Brak odpowiedzi', 'No answer', 'Немає відповіді'],
    answering: ['Analizuję...', 'Thinking...', 'Аналізую...'],
    failedText: ['Nie udało się uzyskać odpowiedzi', 'Couldn’t get an answer', 'Не вдалося отримати відповідь'],
    failed: ['Błąd AI', 'AI error', 'Помилка ШІ'],
    minimise: ['Zwiń rozmowę', 'Minimize the chat', 'Згорнути розмову'],
    restore: ['Rozwiń rozmowę', 'Restore the chat', 'Розгорнути розмову'],
  },
} satisfies RoomTexts
