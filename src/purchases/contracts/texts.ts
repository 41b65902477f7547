/*
 * Holds the attachment texts, each in Polish, English and Ukrainian in that order; the {{count}}
 * mark must stay in all three.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  contractAttachmentsPopover: {
    title: ['Załączniki', 'Attachments', 'Вкладення'],
    attachmentsWithCount: ['Załączniki ({{count}})', 'Attachments ({{count}})', 'Вкладення ({{count}})'],
    noAttachments: ['Nie ma załączników.', 'There are no attachments.', 'Вкладень немає.'],
  },
} satisfies RoomTexts
