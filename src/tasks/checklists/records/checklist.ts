/** One job of a template, and of the lists that were made from it. */
export interface ChecklistTemplateItem {
  id: string
  text: string
  requires_photo: boolean
  order: number
}

/** What became of an item that somebody has touched. */
export interface ChecklistItemState {
  item_id: string
  done: boolean
  done_at: string | null
  done_by: string | null
  /** paths in the bucket, the oldest first */
  photo_urls: string[]
  comment: string | null
}

export interface ScheduleConfig {
  /** 0 for Sunday to 6 for Saturday */
  days_of_week?: number[]
  day_of_month?: number
  scheduled_date?: string
}

declare module '@/core/client/schema' {
  interface Shapes {
    'checklist_templates.items': ChecklistTemplateItem[]
    'checklist_templates.schedule_config': ScheduleConfig
    'checklist_instances.items': ChecklistTemplateItem[]
    'checklist_instances.completed_items': ChecklistItemState[]
  }
}

type Listed = { items: ChecklistTemplateItem[]; completed_items: ChecklistItemState[] }

export const stateOf = (list: Listed, itemId: string): ChecklistItemState =>
  list.completed_items.find(({ item_id }) => item_id === itemId) ?? {
    item_id: itemId,
    done: false,
    done_at: null,
    done_by: null,
    photo_urls: [],
    comment: null,
  }

export const countDone = (list: Listed): number => list.items.filter(({ id }) => stateOf(list, id).done).length

/** What waits to be sent for an item is kept under this, and a word for what it is. */
export const subjectOf = (list: { id: string }, itemId: string): string => `${list.id} ${itemId} `

/** "6/14" */
export const progressOf = (list: Listed): string => `${countDone(list)}/${list.items.length}`
