import { useState } from 'react'
import { Field, MoneyInput, Select } from '@/core/ui'
import { BranchSettingsSection, SettingSwitch } from '../branch/BranchSettingsSection'

export default function CashierReportTab() {
  return (
    <>
      <BranchSettingsSection
        title="Raporty kasjerskie"
        description="Włącz moduł dziennych raportów rozliczeniowych kasjerów"
      >
        {({ cashier_reports_enabled }) => (
          <>
            <SettingSwitch
              column="cashier_reports_enabled"
              label="Raporty kasjerskie"
              named
              help="Kasjerzy będą mogli tworzyć dzienne raporty z rozliczeniem gotówki, terminala i dostawców"
            />
            {cashier_reports_enabled && (
              <>
                <h3>Wymagane zdjęcia</h3>
                <SettingSwitch
                  column="require_terminal_photo"
                  label="Obowiązkowe zdjęcie terminala płatniczego"
                  help="Kasjer musi dodać zdjęcie raportu z terminala przy zamykaniu zmiany"
                />
                <SettingSwitch
                  column="require_delivery_photo"
                  label="Obowiązkowe zdjęcie dostawców"
                  help="Kasjer musi dodać zdjęcia z platform dostawczych przy zamykaniu zmiany"
                />
                <SettingSwitch
                  column="require_fiscal_photo"
                  label="Obowiązkowe zdjęcie raportu fiskalnego"
                  help="Kasjer musi dodać skan/zdjęcie raportu fiskalnego przy jego składaniu"
                />
              </>
            )}
          </>
        )}
      </BranchSettingsSection>
      <BranchSettingsSection
        title="Limit gotówki w kasie"
        description="Maksymalna kwota gotówki dozwolona w kasie przy zamykaniu zmiany"
      >
        {({ max_cash_in_register }, save, saving) => (
          <CashLimit
            stored={max_cash_in_register}
            disabled={saving}
            onSave={(limit) => save({ max_cash_in_register: limit })}
          />
        )}
      </BranchSettingsSection>
      <BranchSettingsSection
        title="Weryfikacja grafiku przy otwarciu zmiany"
        description="Co się stanie, gdy kasjer otwiera zmianę w lokalu, w którym nie jest zaplanowany w grafiku"
      >
        {({ schedule_shift_validation }, save, saving) => (
          <Field help="Niezależnie od tego ustawienia, system automatycznie podpowiada kasjerowi lokal z grafiku przy uruchomieniu POS.">
            <Select
              aria-label="Weryfikacja grafiku przy otwarciu zmiany"
              options={[
                { value: 'warning', label: 'Ostrzeżenie (pokaż alert, ale pozwól otworzyć)' },
                { value: 'block', label: 'Blokada (nie pozwól otworzyć zmiany)' },
                { value: 'none', label: 'Brak weryfikacji' },
              ]}
              value={schedule_shift_validation}
              onValueChange={(validation) => void save({ schedule_shift_validation: validation })}
              disabled={saving}
            />
          </Field>
        )}
      </BranchSettingsSection>
    </>
  )
}

/** Saved when one leaves the field; an empty one lifts the limit. */
function CashLimit({
  stored,
  disabled,
  onSave,
}: {
  stored: number | null
  disabled: boolean
  onSave: (limit: number | null) => unknown
}) {
  const [limit, setLimit] = useState(stored)
  const [known, setKnown] = useState(stored)
  if (stored !== known) {
    setKnown(stored)
    setLimit(stored)
  }
  return (
    <Field
      label="Maksymalna gotówka w kasie (zł)"
      help="Gdy kasjer zamyka zmianę z kwotą powyżej limitu, musi odprowadzić nadwyżkę do sejfu. Zostaw puste = brak limitu."
    >
      <MoneyInput
        value={limit}
        onValueChange={setLimit}
        onBlur={() => limit !== stored && onSave(limit)}
        onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
        disabled={disabled}
        placeholder="Brak limitu"
      />
    </Field>
  )
}
