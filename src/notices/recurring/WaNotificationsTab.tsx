/*
 * Lists the organization's recurring notices and lets the user add, edit, switch and delete them.
 * The tab holds one piece of state, the notice being edited, and opens a single dialog for all
 * rows. Each row owns its mutations for switching and deleting, and the hooks behind them renew
 * the list.
 */
import { CalendarDays, Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, confirm, EmptyState, IconButton, Loaded, notify, Section, Switch, useLast } from '@/core/ui'
import { branchesOf, daysOf, dutiesIn, type Notice } from './notice'
import {
  useDeleteWaNotification,
  useSwitchWaNotification,
  useWaBranches,
  useWaNotifications,
} from './useWaNotifications'

/**
 * The dialog's module comes through a dynamic import, so the tab does not pull in the form and its
 * fields statically. The second function reads from the props whether the dialog is open.
 */
const WaNotificationDialog = afterPage(
  async () => (await import('./WaNotificationDialog')).WaNotificationDialog,
  ({ open }) => open,
)

export function WaNotificationsTab() {
  const { t } = useLanguage()
  const found = useWaNotifications()
  // Null means closed, 'new' an empty form, and a row the editing of that notice.
  const [edited, setEdited] = useState<Notice | 'new' | null>(null)
  // Whether the dialog is open follows edited, but its content follows shown. The dialog takes a
  // null notice for a new one, so handing it edited directly would change the title and the form
  // at the moment of closing.
  const shown = useLast(edited)
  return (
    <Section
      title={t('notices.recurring.title')}
      className="wa-narrow"
      tools={
        <Button variant="primary" icon={Plus} onClick={() => setEdited('new')}>
          {t('notices.recurring.new')}
        </Button>
      }
    >
      <Loaded from={found}>
        {(notices) =>
          notices.length === 0 ? (
            <EmptyState title={t('notices.recurring.none')} />
          ) : (
            <ul className="k-rules wa-notices">
              {notices.map((notice) => (
                <NoticeRow key={notice.id} notice={notice} onEdit={() => setEdited(notice)} />
              ))}
            </ul>
          )
        }
      </Loaded>
      <WaNotificationDialog
        open={edited !== null}
        onOpenChange={() => setEdited(null)}
        notice={shown === 'new' ? null : shown}
      />
    </Section>
  )
}

/**
 * Shows one notice with its controls. Editing is left to the tab through onEdit, while switching
 * and deleting are done here.
 */
function NoticeRow({ notice, onEdit }: { notice: Notice; onEdit: () => void }) {
  const { t } = useLanguage()
  // Every row asks for the branches, but they share one query key and so one cached result.
  const branches = useWaBranches().data ?? []
  const change = useSwitchWaNotification((isActive) =>
    notify.success(t(isActive ? 'notices.recurring.switchedOn' : 'notices.recurring.switchedOff')),
  )
  const remove = useDeleteWaNotification(t('notices.recurring.deleted'))
  // Deletes only after the question was answered with yes; any other answer leaves the notice
  // alone.
  const ask = async () => {
    const question = {
      title: t('notices.recurring.askDelete'),
      text: t('notices.recurring.deleteIsFinal'),
      action: t('common.delete'),
      keep: t('common.cancel'),
    }
    if (await confirm(question)) remove.mutate(notice.id)
  }
  const { name, notification_type: type, is_active, content } = notice
  const days = daysOf(notice)
  // While the switch is being saved, the row shows the value asked for. Once that ends, the row's
  // own is_active counts again, so a failed change falls back by itself.
  const isOn = change.isPending ? change.variables.is_active : is_active
  // A saved id that is not among the loaded branches shows as its first eight characters, so the
  // place does not vanish from the row.
  const places = branchesOf(notice).map((id) => branches.find((branch) => branch.id === id)?.name ?? id.slice(0, 8))
  // React leaves out an attribute that is undefined and writes one that is an empty string, so
  // data-off is present just for notices that are off. Inventory has no badge because the texts
  // hold none for it. Days are listed for duty_list when one to six are chosen; none and all seven
  // show nothing.
  return (
    <li data-off={isOn ? undefined : ''}>
      <div>
        <b>
          {name} {type !== 'inventory' && <small>{t(`notices.recurring.badges.${type}`)}</small>}{' '}
          <small>{t(isOn ? 'notices.recurring.on' : 'notices.recurring.off')}</small>
        </b>
        {type === 'duty_list' ? (
          <span>
            {dutiesIn(notice.duty_content_day)} {t('notices.recurring.byDay')}, {dutiesIn(notice.duty_content_night)}{' '}
            {t('notices.recurring.byNight')}
          </span>
        ) : (
          content && <span className="wa-two-lines">{content}</span>
        )}
        {places.length > 0 && <span>{places.join(', ')}</span>}
        {type === 'duty_list' && days.length > 0 && days.length < 7 && (
          <span>
            <CalendarDays aria-hidden /> {days.map((day) => t('notices.weekdays', `${day}.short`)).join(', ')}
          </span>
        )}
      </div>
      <IconButton variant="plain" icon={Pencil} label={`${t('common.edit')}: ${name}`} onClick={onEdit} />
      <IconButton variant="plain" icon={Trash2} label={`${t('common.delete')}: ${name}`} onClick={() => void ask()} />
      <Switch
        aria-label={`${t('notices.recurring.on')}: ${name}`}
        value={isOn}
        disabled={change.isPending}
        onValueChange={(on) => change.mutate({ id: notice.id, is_active: on })}
      />
    </li>
  )
}
