/*
 * Text fields in four forms over one base input: plain, many-lined, password and search. Each
 * hands its caller the bare string instead of an event and shows a null value as empty. The
 * password and search forms wrap the plain one and put a button beside it. Only search keeps its
 * own copy of the text, so that typing shows at once while the caller may hear of it later.
 */
import { Input as Base } from '@base-ui/react/input'
import { Eye, EyeOff, Search, X, type LucideIcon } from 'lucide-react'
import { useEffect, useRef, useState, type ComponentProps, type CSSProperties, type ReactNode } from 'react'
import { IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'

export type TextInputProps = Omit<ComponentProps<'input'>, 'value' | 'defaultValue'> & {
  /** Null, as the database has it, is an empty field. */
  value?: string | null
  /**
   * Counts only while value is undefined; the field then keeps its own text.
   */
  defaultValue?: string
  onValueChange?: (value: string) => void
  icon?: LucideIcon
  /** Stands inside the field's right end: zł, %, kg. */
  unit?: ReactNode
}

/** Null stays an entry of the caller's, so that the field does not begin to keep its own. */
const text = (value: string | null | undefined) => (value === null ? '' : value)

export function TextInput({ icon: Icon, unit, className, value, onValueChange, ...rest }: TextInputProps) {
  const input = (
    <Base
      {...rest}
      value={text(value)}
      className={cx('k-input', className)}
      onValueChange={(value) => onValueChange?.(value)}
    />
  )
  // The class name is on the input in both cases, so the affix wrapper never receives it.
  if (!Icon && !unit) return input
  return (
    <span className="k-affix">
      {Icon && <Icon aria-hidden />}
      {input}
      {unit && <span>{unit}</span>}
    </span>
  )
}

export type TextareaProps = Omit<ComponentProps<'textarea'>, 'value' | 'defaultValue'> & {
  value?: string | null
  defaultValue?: string
  onValueChange?: (value: string) => void
}

/** Grows with its text. */
export function Textarea({ className, value, onValueChange, rows = 3, style, ...rest }: TextareaProps) {
  return (
    <Base
      {...(rest as ComponentProps<'input'>)}
      value={text(value)}
      className={cx('k-input', className)}
      style={{ '--lines': rows, ...style } as CSSProperties}
      onValueChange={(typed) => onValueChange?.(typed)}
      render={<textarea rows={rows} />}
    />
  )
}

/** Shows what was typed when asked to. */
export function PasswordInput({ className, ...rest }: Omit<TextInputProps, 'type' | 'icon' | 'unit'>) {
  const texts = useKitTexts()
  const [shown, setShown] = useState(false)
  return (
    <span className="k-affix">
      <TextInput
        autoCapitalize="off"
        autoCorrect="off"
        spellCheck={false}
        autoComplete="current-password"
        {...rest}
        type={shown ? 'text' : 'password'}
        className={className}
      />
      <IconButton
        icon={shown ? EyeOff : Eye}
        label={shown ? texts.hidePassword : texts.showPassword}
        tabIndex={-1}
        onClick={() => setShown(!shown)}
      />
    </span>
  )
}

export type SearchInputProps = Omit<TextInputProps, 'type' | 'icon' | 'unit' | 'defaultValue'> & {
  value: string
  onValueChange: (value: string) => void
  /** Milliseconds without typing before the search starts; for searches that ask the server. */
  delay?: number
}

export function SearchInput({ value, onValueChange, delay = 0, ...rest }: SearchInputProps) {
  const texts = useKitTexts()
  const [typed, setTyped] = useState(value)
  // The last text that caller and field agreed on. While a delay runs, value still equals it, so
  // the newer typed text stays; a value that differs came from outside, or the caller turned the
  // report down, and it replaces what was typed.
  const [known, setKnown] = useState(value)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Without this a waiting report would still reach the caller after the field is gone.
  useEffect(() => () => clearTimeout(timer.current), [])

  if (value !== known) {
    setKnown(value)
    setTyped(value)
  }
  // Each call drops the report still waiting: with a delay of 300, "o" and then "ol" 100 ms later
  // gives one report, "ol". The clear button passes 0 and so reports the empty text at once.
  const search = (text: string, wait = delay) => {
    setTyped(text)
    clearTimeout(timer.current)
    const report = () => {
      setKnown(text)
      onValueChange(text)
    }
    if (wait) timer.current = setTimeout(report, wait)
    else report()
  }
  return (
    <span className="k-affix">
      <Search aria-hidden />
      <TextInput
        aria-label={texts.search}
        {...rest}
        type="search"
        enterKeyHint="search"
        value={typed}
        onValueChange={(text) => search(text)}
      />
      {typed && <IconButton icon={X} label={texts.clear} onClick={() => search('', 0)} />}
    </span>
  )
}
