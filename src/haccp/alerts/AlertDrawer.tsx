/*
 * Shows one alert's facts in a drawer and, while the alert is unresolved and the viewer may edit,
 * a form that resolves it. The owner decides what is open: a non-null alert opens the drawer, and
 * onClose is called both on dismissal and after a write that went through. The writes come from
 * useAlertWrites, and their answers decide whether the drawer stays open.
 */
import { Check } from 'lucide-react'
import { z } from 'zod'
import { formatMoment } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Facts,
  Form,
  FormField,
  optionalText,
  SubmitButton,
  Textarea,
  useForm,
  useLast,
} from '@/core/ui'
import { AlertSeverityBadge } from './AlertSeverityBadge'
import { alertTypes } from './kinds'
import { type HaccpAlert, useAlertWrites } from './useAlerts'

/** One alert whole, and the way to resolve it. */
export function AlertDrawer({ alert, onClose }: { alert: HaccpAlert | null; onClose: () => void }) {
  const { t } = useLanguage()
  const { canEdit } = useModulePermissions('haccp')
  // Opening goes by alert, the contents by shown, so the contents do not have to cope with the
  // null that closes the drawer.
  const shown = useLast(alert)
  return (
    <Drawer open={alert !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent title={shown.title}>
          {shown.message && <p className="mb-4">{shown.message}</p>}
          <Facts
            facts={[
              shown.branch_name !== null && [t('haccp.branch'), shown.branch_name],
              [t('common.date'), formatMoment(shown.created_at)],
              [t('haccp.priority'), <AlertSeverityBadge key="severity" severity={shown.severity} />],
              [t('haccp.alertType'), t(alertTypes, shown.alert_type)],
              shown.resolved_at !== null && [t('haccp.resolved'), formatMoment(shown.resolved_at)],
              shown.resolution_notes !== null && [t('haccp.resolutionNote'), shown.resolution_notes],
            ]}
          />
          {canEdit && !shown.is_resolved && <Resolution key={shown.id} alert={shown} onDone={onClose} />}
        </DrawerContent>
      )}
    </Drawer>
  )
}

/**
 * The note may be left out: an alert can be resolved without a word, and resolveAlert takes null
 * for it.
 */
const resolution = z.object({ note: optionalText() })

/**
 * Mounted under the alert's id as key, so a note typed for one alert is not carried over to the
 * next one opened.
 */
function Resolution({ alert, onDone }: { alert: HaccpAlert; onDone: () => void }) {
  const { t } = useLanguage()
  const { resolveAlert, markAlertRead } = useAlertWrites()
  const form = useForm(resolution)
  return (
    <Form
      className="mt-6"
      form={form}
      onSubmit={async ({ note }) => {
        // Two answers keep the drawer open: 'answered before' puts its message under the name of
        // the note field, and 'failed' gives false. Anything else counts as resolved and closes
        // it.
        const answer = await resolveAlert(alert.id, note)
        if (answer === 'answered before') return { note: t('haccp.resolvedBefore') }
        if (answer === 'failed') return false
        onDone()
      }}
      foot={
        <ActionBar
          apart={
            !alert.is_read && (
              <Button variant="plain" icon={Check} onClick={async () => (await markAlertRead(alert.id)) && onDone()}>
                {t('haccp.read')}
              </Button>
            )
          }
        >
          <SubmitButton>{t('haccp.markAsResolved')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="note" label={t('haccp.resolutionNote')}>
        {(field) => <Textarea {...field} />}
      </FormField>
    </Form>
  )
}
