/*
 * Adds a station or edits one in a dialog. StationDialog holds what must outlive a single form,
 * namely the printer search, the subnet and the last subject, while StationForm holds the entries.
 * A printer found by PrinterSearch goes through take into the form fields and is stored only when
 * the form is submitted. Address, port, hardware address and model depend on one another, so
 * changing one of them often sets others as well.
 */
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  Select,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { type DiscoveredPrinter, type FiscalPrinter, getDefaultPrinterPort, useFiscalPrinter } from '@/pos/fiscal'
import { told } from '../../records/changes'
import { PrinterSearch } from './PrinterSearch'
import { formValues, modelOnPort, modelOptions, type Station, STATION_SCHEMA } from './stations'
import { useSaveStation } from './useStations'

interface StationDialogProps {
  branchId: string
  /**
   * null means closed; the last station or 'new' is then kept in the dialog's own state.
   */
  edited: Station | 'new' | null
  onClose: () => void
}

export function StationDialog({ edited, ...rest }: StationDialogProps) {
  const { t } = useLanguage()
  // a search and what it has found outlast the form, so that several stations can take their printers from one search
  const printer = useFiscalPrinter()
  const [subnet, setSubnet] = useState('')
  // a dialog that closes still shows what it was about
  const [last, setLast] = useState(edited)
  // Sets state during rendering, which is allowed only because the condition turns false on the
  // next pass. A null is ignored, so closing does not empty the title or the form.
  if (edited && edited !== last) setLast(edited)
  // Both 'new' and a dialog that has not been opened yet give null, which the form takes as a
  // station to be added.
  const station = last === 'new' ? null : last
  // Only closing is passed on; opening is up to the parent, through edited.
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(station ? 'pos.editTerminal' : 'pos.addTerminal')}</DialogTitle>
        </DialogHeader>
        <StationForm station={station} printer={printer} subnet={subnet} onSubnetChange={setSubnet} {...rest} />
      </DialogContent>
    </Dialog>
  )
}

function StationForm({
  station,
  branchId,
  printer,
  subnet,
  onSubnetChange,
  onClose,
}: Omit<StationDialogProps, 'edited'> & {
  station: Station | null
  printer: FiscalPrinter
  subnet: string
  onSubnetChange: (subnet: string) => void
}) {
  const { t } = useLanguage()
  // A stored station supplies its values and a way to read its newest row, both shaped by
  // formValues so that they can be compared field by field. A new one has only defaults: the
  // default model with its port, no address and both switches on.
  const form = useForm(
    STATION_SCHEMA,
    station
      ? { values: formValues(station), newest: async () => formValues(await newestRow('pos_terminals', station.id)) }
      : { defaultValues: formValues(null) },
  )
  // Watched because the rest of the form depends on them: the name enables the submit button, the
  // address marks the search result in use, and the model decides the options and the ports to
  // search.
  const [name, ip, model] = useWatch({ control: form.control, name: ['name', 'printer_ip', 'printer_model'] })
  const save = useSaveStation(branchId)

  // Fills in a found printer with setValue, which goes past the fields' own handlers. Those would
  // clear the hardware address or put the model's default port over the one that has answered.
  const take = (found: DiscoveredPrinter) => {
    // The address is checked at once only after a first attempt to submit, so that an error shown
    // by then can disappear.
    form.setValue('printer_ip', found.ip, { shouldDirty: true, shouldValidate: form.formState.isSubmitted })
    // The form keeps the port as text, which STATION_SCHEMA turns into a number.
    form.setValue('printer_port', String(found.port), { shouldDirty: true })
    // A result without a hardware address has to write null, or the one of the former printer
    // would stay beside the new address.
    form.setValue('printer_mac', found.mac ?? null, { shouldDirty: true })
    // Port 6001 suggests novitus_deon_online. A port that belongs to no known maker, such as 80,
    // gives undefined and leaves the chosen model alone.
    const likely = modelOnPort(found.port)
    if (likely) form.setValue('printer_model', likely, { shouldDirty: true })
  }

  // An edited station sends only its changes along with its id, a new one all its entries. The
  // dialog closes when the save succeeds; a failure goes to told instead, and the form stays open
  // with what was typed.
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) =>
        save.mutateAsync(station ? { ...changes, id: station.id } : entries).then(onClose, told)
      }
    >
      <FormField form={form} name="name" label={t('pos.terminalName')}>
        {(field) => <TextInput {...field} placeholder={t('pos.terminalNamePlaceholder')} />}
      </FormField>
      <FormField form={form} name="printer_model" label={t('pos.printerModel')}>
        {(field) => (
          <Select
            {...field}
            options={modelOptions(model)}
            onValueChange={(chosen) => {
              // A new model also brings its usual port, replacing even one typed by hand:
              // elzab_online sets 1001, posnet_thermal_xl 6666.
              field.onValueChange(chosen)
              form.setValue('printer_port', String(getDefaultPrinterPort(chosen)), { shouldDirty: true })
            }}
          />
        )}
      </FormField>
      <div className="grid grid-cols-[minmax(0,1fr)_7rem] gap-x-3">
        <FormField form={form} name="printer_ip" label={t('pos.printerIp')}>
          {(field) => (
            <TextInput
              {...field}
              // a Polish keypad has a comma where the point should be
              onValueChange={(typed) => {
                field.onValueChange(typed.replaceAll(',', '.'))
                // another printer may be there: the till would follow the former one
                form.setValue('printer_mac', null, { shouldDirty: true })
              }}
              inputMode="decimal"
              placeholder="192.168.1.100"
              disabled={printer.isScanning}
            />
          )}
        </FormField>
        <FormField form={form} name="printer_port" label={t('pos.printerPort')}>
          {(field) => (
            <TextInput
              {...field}
              onValueChange={(typed) => field.onValueChange(typed.replace(/\D/g, '').slice(0, 5))}
              inputMode="numeric"
              disabled={printer.isScanning}
            />
          )}
        </FormField>
      </div>
      <PrinterSearch
        printer={printer}
        model={model}
        chosenIp={ip}
        subnet={subnet}
        onSubnetChange={onSubnetChange}
        onChoose={take}
      />
      <FormField form={form} name="auto_print">
        {(field) => <Switch {...field} label={t('pos.autoPrintReceipts')} />}
      </FormField>
      <FormField form={form} name="print_order_number" help={t('posConfig.stations.orderNumberNote')}>
        {(field) => <Switch {...field} label={t('posConfig.stations.orderNumberAfter')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton disabled={!name?.trim()}>{t(station ? 'common.save' : 'pos.addTerminal')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
