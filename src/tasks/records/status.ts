/** Keys of what the states of a task are called, in their order. */
export const STATUS_TEXTS = { todo: 'tasks.todo', in_progress: 'tasks.inProgress', done: 'tasks.done' } as const

export type TaskStatus = keyof typeof STATUS_TEXTS
export const TASK_STATUSES = Object.keys(STATUS_TEXTS) as TaskStatus[]
