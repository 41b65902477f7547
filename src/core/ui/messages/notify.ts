import { Toast } from '@base-ui/react/toast'
import type { ReactNode } from 'react'

/** What happened, on the toast's left side. */
export type NoticeKind = 'success' | 'info' | 'warning' | 'message' | 'loading' | 'wrong'

export type NotifyOptions = {
  description?: ReactNode
  /** Milliseconds on screen; Infinity until it is dismissed. */
  duration?: number
  /** A notice with the id of one on screen takes its place. */
  id?: string
  /** "Cofnij", "Ponów" */
  action?: { label: string; onClick: () => void }
}

export const notices = Toast.createToastManager()
export const titledNotices = Toast.createToastManager()

/** Why something failed is worded so that it can follow a colon, too. */
const beginning = (title: ReactNode): ReactNode =>
  typeof title === 'string' ? title.charAt(0).toUpperCase() + title.slice(1) : title

export function show(manager: typeof notices, type: NoticeKind, title: ReactNode, options: NotifyOptions = {}): string {
  const { duration, action, ...rest } = options
  return manager.add({
    ...rest,
    title: beginning(title),
    type,
    // the timer knows no Infinity and takes 0 for it
    timeout: duration === Infinity ? 0 : duration,
    priority: type === 'wrong' ? 'high' : 'low',
    actionProps: action && { children: action.label, onClick: action.onClick },
  })
}

const shortly = 1000
const longEnoughToRead = 5000

const speaks =
  (type: NoticeKind, duration: number) =>
  (text: ReactNode, options?: NotifyOptions): string =>
    show(notices, type, text, {
      ...options,
      duration: typeof options?.duration === 'number' ? options.duration : duration,
    })

/** Says in a few words what has happened, over any screen and from any code. */
export const notify = {
  success: speaks('success', shortly),
  info: speaks('info', shortly),
  warning: speaks('warning', shortly),
  message: speaks('message', shortly),
  error: speaks('wrong', longEnoughToRead),
  /** Stays until it is dismissed or another notice takes its id. */
  loading: (text: ReactNode, options?: NotifyOptions): string => show(notices, 'loading', text, options),
  /** Without an id, all of them. */
  dismiss: (id?: string) => notices.close(id),
}

export type TitledNotice = {
  title: ReactNode
  description?: ReactNode
  variant?: 'default' | 'destructive'
} & Pick<NotifyOptions, 'duration' | 'id' | 'action'>

/** A message with a title, in a place of its own. */
export function toast({ title, variant = 'default', ...options }: TitledNotice) {
  const id = show(titledNotices, variant === 'destructive' ? 'wrong' : 'message', title, {
    duration: longEnoughToRead,
    ...options,
  })
  return { id, dismiss: () => titledNotices.close(id) }
}

export const useToast = () => ({ toast, dismiss: (id?: string) => titledNotices.close(id) })
