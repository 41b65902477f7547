/*
 * Collects one pest-control visit in a form and writes it as a new record or as a change to a
 * stored one. The values start from emptyProtocol or from the record by way of enteredFrom, and
 * protocolSchema decides what is acceptable. On saving, the name of the chosen company is settled
 * first and stored beside its id; then the record is added or its differences are sent. A new
 * visit that found pests also carries an alert.
 */
import { inPolish, useLanguage } from '@/core/texts'
import { changesOf, DateInput, FieldRow, FormField, MoneyInput, More, Select, Textarea, TextInput } from '@/core/ui'
import { CompanyPicker } from '../pickers/CompanyPicker'
import { contractorName } from '../pickers/contractorName'
import { choicesOf } from '../registers/choices'
import { Lines } from '../registers/Lines'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { emptyProtocol, enteredFrom, newAgent, newPest, protocolSchema, protocolTypes } from './protocolForm'
import { type Protocol, protocolsKey } from './useProtocols'

/** Enters what the pest-control company wrote of its visit, or corrects it. */
export function ProtocolForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null means a new protocol. This decides between add and change on saving, and whether the
   * further fields start unfolded.
   */
  record: Protocol | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // The id exists before the first save, since add is given it just as change is. The table name
  // here must be the one given to useRegisterWrites below, or the form and its writes would
  // concern different tables.
  const { id, form } = useRecordForm('haccp_ddd_protocols', record, protocolSchema, emptyProtocol, enteredFrom)
  const { add, change } = useRegisterWrites('haccp_ddd_protocols', protocolsKey)
  // These three are watched because the layout depends on them while somebody types. Without a
  // contractor id the company field shows the stored company name as its help, so a record whose
  // contractor is gone still tells who came. The pests and agents are drawn by Lines, which takes
  // its rows as a value and not through a FormField.
  const [contractorId, pests, agents] = form.watch(['contractor_id', 'pests_found', 'chemicals_used'])

  // Lines hands back the whole new list, and shouldDirty has to be passed because setValue alone
  // does not mark a field as changed. Both lists keep at least one line on screen; a line left
  // blank is dropped by the schema, so it never counts as a pest. The fields under More are folded
  // away for a new visit and open for a stored one, where they may already hold something.
  return (
    <RecordForm
      form={form}
      save={async function saveDddProtocol(entered, _, before) {
        // This has to finish before anything is written, as the name becomes part of the record.
        // It is given the id before and after the edit together with the name held so far.
        const service_provider = await contractorName(
          entered.contractor_id,
          before.contractor_id,
          entered.service_provider,
        )
        // Null stands for a name that could not be had. The save ends here with a message at the
        // company field, and nothing has been written yet.
        if (service_provider === null) return { contractor_id: t('errors.loadFailed') }
        // The settled name replaces the one from the form, so the id and the name that go into the
        // record belong together.
        const protocol = { ...entered, service_provider }
        // Just the kinds of pest go into the alert; their places and quantities stay in the
        // protocol.
        const found = protocol.pests_found.map(({ type }) => type)
        // A correction sends the differences, worked out anew against protocol because
        // service_provider was settled after the form handed over its values. It raises no alert,
        // even when pests are added to the record. A new protocol passes false in place of an
        // alert when the list is empty; with Mysz and Szczur found, the message ends in "Mysz,
        // Szczur". The alert's texts come from inPolish and not from t, so they do not depend on
        // the language of whoever enters the visit.
        return record
          ? change(id, changesOf(before, protocol), t('haccp.dddProtocolSaved'))
          : add(
              id,
              branchId,
              protocol,
              t('haccp.dddProtocolSaved'),
              found.length > 0 && {
                alert_type: 'ddd',
                severity: 'critical',
                title: inPolish('haccp.pestsDetectedAlert'),
                message: `${inPolish('haccp.found')}: ${found.join(', ')}`,
              },
            )
      }}
      saveLabel={t('haccp.saveProtocol')}
      onDone={onDone}
    >
      <FormField form={form} name="protocol_type" label={t('haccp.controlType')}>
        {(field) => <Select {...field} options={choicesOf(protocolTypes, t)} />}
      </FormField>
      <FormField
        form={form}
        name="contractor_id"
        label={t('haccp.dddCompany')}
        help={!contractorId && record?.service_provider}
      >
        {(field) => <CompanyPicker {...field} />}
      </FormField>
      <Lines
        title={t('haccp.pestsFound')}
        addLabel={t('haccp.addPest')}
        lines={pests}
        onChange={(lines) => form.setValue('pests_found', lines, { shouldDirty: true })}
        newLine={newPest}
        least={1}
      >
        {({ type, location, quantity }, changePest) => (
          <div className="grid grid-cols-2 gap-3">
            <TextInput
              className="col-span-2"
              aria-label={t('haccp.pestType')}
              placeholder={t('haccp.pestType')}
              value={type}
              onValueChange={(typed) => changePest({ type: typed })}
            />
            <TextInput
              aria-label={t('haccp.pestLocation')}
              placeholder={t('haccp.pestLocation')}
              value={location}
              onValueChange={(typed) => changePest({ location: typed })}
            />
            <TextInput
              aria-label={t('haccp.quantity')}
              placeholder={t('haccp.quantity')}
              value={quantity}
              onValueChange={(typed) => changePest({ quantity: typed })}
            />
          </div>
        )}
      </Lines>
      <FormField form={form} name="findings" label={t('haccp.findings')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
      <FormField form={form} name="recommendations" label={t('haccp.recommendations')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
      <FormField form={form} name="next_service_date" label={t('haccp.nextControl')}>
        {(field) => <DateInput {...field} ahead />}
      </FormField>
      <More title={t('haccp.more')} open={record !== null}>
        <div className="k-form">
          <FieldRow columns={2}>
            <FormField form={form} name="technician_name" label={t('haccp.technician')}>
              {(field) => <TextInput {...field} />}
            </FormField>
            <FormField form={form} name="service_provider_license" label={t('haccp.licenseNumber')}>
              {(field) => <TextInput {...field} />}
            </FormField>
          </FieldRow>
          <FormField form={form} name="areas_covered" label={t('haccp.areasInspected')} help={t('haccp.byCommas')}>
            {(field) => <Textarea {...field} rows={2} />}
          </FormField>
          <Lines
            title={t('haccp.usedAgents')}
            addLabel={t('haccp.addAgent')}
            lines={agents}
            onChange={(lines) => form.setValue('chemicals_used', lines, { shouldDirty: true })}
            newLine={newAgent}
            least={1}
          >
            {({ name, concentration }, changeAgent) => (
              <div className="grid grid-cols-[2fr_1fr] gap-3">
                <TextInput
                  aria-label={t('haccp.chemicalName')}
                  placeholder={t('haccp.chemicalName')}
                  value={name}
                  onValueChange={(typed) => changeAgent({ name: typed })}
                />
                <TextInput
                  aria-label={t('haccp.concentration')}
                  placeholder={t('haccp.concentration')}
                  value={concentration}
                  onValueChange={(typed) => changeAgent({ concentration: typed })}
                />
              </div>
            )}
          </Lines>
          <FormField form={form} name="methods_used" label={t('haccp.methodsUsed')} help={t('haccp.byCommas')}>
            {(field) => <Textarea {...field} rows={2} />}
          </FormField>
          <FieldRow columns={2}>
            <FormField form={form} name="certificate_number" label={t('haccp.dddCertificateNumber')}>
              {(field) => <TextInput {...field} />}
            </FormField>
            <FormField form={form} name="certificate_expiry" label={t('haccp.certificateValidity')}>
              {(field) => <DateInput {...field} ahead />}
            </FormField>
            <FormField form={form} name="cost" label={t('haccp.cost')}>
              {(field) => <MoneyInput {...field} />}
            </FormField>
          </FieldRow>
        </div>
      </More>
    </RecordForm>
  )
}
