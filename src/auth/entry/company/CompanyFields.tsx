/*
 * Draws the tax number field and whatever is known of the company. Typing goes to enterNip, and
 * leaving the field starts lookUp, whose progress and outcome come back through entry. Then either
 * the found company is shown as text, or a name field opens because isNameTyped is set.
 */
import { LoaderCircle } from 'lucide-react'
import { Field, TextInput } from '@/core/ui'
import { isValidNip } from '@/core/nip'
import type { CompanyEntry, CompanyForm } from './useCompany'

/**
 * Shown under the number while no name is there, or under the name field once that is open.
 */
const NO_NAME = 'Brak nazwy firmy — wpisz ją ręcznie lub odczekaj na pobranie'

/**
 * Chooses the error under the number so that nothing is said twice.
 */
function nipError({ nip, name, message, isNameTyped }: CompanyEntry): string | null {
  // A message from the lookup already stands below the field. So '1234567890' gets this text
  // before the field is left, and afterwards just the checksum message.
  if (!isValidNip(nip)) return message ? null : 'Podaj prawidłowy NIP (10 cyfr)'
  // With isNameTyped set, the name field reports its own emptiness.
  return name.trim() || isNameTyped ? null : NO_NAME
}

/** The company's tax number, and what the register tells of the company. */
export function CompanyFields({ company, showErrors }: { company: CompanyForm; showErrors: boolean }) {
  const { entry, enterNip, lookUp, enterName } = company
  const { nip, name, regon, address, postalCode, city, isLookingUp, message, isNameTyped } = entry
  // Empty parts vanish with their separators: 'Długa 5', '00-238' and 'Warszawa' give 'Długa 5,
  // 00-238 Warszawa', and without a street '00-238 Warszawa' is left.
  const place = [address, [postalCode, city].filter(Boolean).join(' ')].filter(Boolean).join(', ')
  return (
    <div className="grid gap-2">
      <Field label="NIP firmy" error={showErrors && nipError(entry)}>
        <TextInput
          name="nip"
          inputMode="numeric"
          autoComplete="off"
          placeholder="1234567890"
          required
          maxLength={13}
          aria-invalid={(showErrors && !isValidNip(nip)) || undefined}
          unit={<LoaderCircle aria-hidden className={isLookingUp ? 'animate-spin' : 'invisible'} />}
          value={nip}
          onValueChange={enterNip}
          onBlur={() => void lookUp()}
        />
      </Field>
      {message && <output className="text-sm font-medium text-amber">{message}</output>}
      {isNameTyped && (
        <Field error={showErrors && !name.trim() && NO_NAME}>
          <TextInput
            name="organization"
            autoComplete="organization"
            aria-label="Nazwa firmy"
            placeholder="Nazwa firmy"
            required
            value={name}
            onValueChange={enterName}
          />
        </Field>
      )}
      {name && !isNameTyped && (
        <output className="rounded-md bg-herb-tint px-3 py-2 text-sm">
          <p>
            Firma: <b>{name}</b>
          </p>
          {(address || city) && <p>{place}</p>}
          {regon && <p>REGON: {regon}</p>}
        </output>
      )}
    </div>
  )
}
