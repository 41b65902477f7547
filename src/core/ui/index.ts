/* The control kit. kit.html shows every part with its code; screens take all they draw from here. */

export { Button, ButtonLink, IconButton, IconLink, type ButtonProps, type ButtonVariant } from './buttons/Button'

export { Field } from './fields/Field'
export { CodeInput } from './fields/CodeInput'
export { ColourInput } from './fields/ColourInput'
export { Input } from './fields/Input'
export { MoneyInput, NumberInput, type NumberInputProps } from './fields/NumberInput'
export { PasswordInput, SearchInput, Textarea, TextInput, type TextInputProps } from './fields/TextInput'
export { NumberPad } from './fields/NumberPad'
export { Stepper } from './fields/Stepper'
export { normalizeDecimalInput, parseDecimalInput, readNumber } from './fields/decimal'

export { FileDrop, type RefusedFile } from './files/FileDrop'
export { FileInput } from './files/FileInput'
export { leaveOut } from './files/leaveOut'

export { AddPhoto, Doc, Docs, Photo, Photos } from './files/Papers'

export { Calendar } from './dates/Calendar'
export { DateInput, DateRangeInput, TimeInput } from './dates/DateInput'
export { hasUnread } from './dates/hasUnread'
export { MonthInput } from './dates/MonthInput'
export { DayStepper, MonthStepper } from './dates/When'
export { MonthGrid, type MonthEntry } from './dates/MonthGrid'
export { HourLine, type Stay } from './dates/HourLine'
export { TimeAxis } from './dates/TimeAxis'
export type { Day, Days, Month } from './dates/days'

export { Checkbox, CheckboxGroup, Switch } from './choices/Checkbox'
export { Chip } from './choices/Chip'
export { Combobox, MultiCombobox } from './choices/Combobox'
export { MultiStrip, RadioGroup, Strip } from './choices/RadioGroup'
export { Way, Ways } from './choices/Ways'
export { YesNo } from './choices/YesNo'
export { SuggestInput, type SuggestInputProps, type Suggestion } from './choices/SuggestInput'
export { SearchSelect } from './choices/SearchSelect'
export { ColourChoice } from './choices/ColourChoice'
export { Slider } from './choices/Slider'
export { Swatches, type Swatch } from './choices/Swatches'
export { MultiSelect, Select } from './choices/Select'
export { Count, TabPanel, Tabs, type Tab } from './choices/Tabs'
export type { Option } from './choices/options'

export { Floor, Spot } from './floor/Floor'

export { Form, FormField, SubmitButton, type BoundField, type FormProps, type ServerErrors } from './forms/Form'
export { FieldRow } from './forms/FieldRow'
export { SaveBar } from './forms/SaveBar'
export { answerLater } from './forms/answerLater'
export { changesOf } from './forms/savedEntry'
export { optionalText, requiredText, useForm, type Draft } from './forms/useForm'
export { AsksToLeave } from './forms/AsksToLeave'
export { useLeaving } from './forms/useLeaving'

export { RecordHead, RecordPage, type RecordPart } from './records/RecordPage'
export { Facts } from './records/Facts'
export { Pairs } from './records/Pairs'
export { useAddressPart } from './records/useAddressPart'
export { Row, Rows, type RowProps } from './lists/Rows'
export { Rule, Rules } from './lists/Rules'
export { OrderedRows } from './lists/OrderedRows'
export { PickerSection } from './lists/PickerSection'
export { scrollerOf } from './lists/scrollerOf'
export { shiftOf, useReorder } from './lists/useReorder'
export { type CheckNode, CheckTree, tick } from './lists/CheckTree'
export { Choices, Gist, Grant, Grants } from './lists/Grants'
export { Picker } from './lists/Picker'
export { Tree, type TreeNode } from './lists/Tree'
export { Account, type AccountLine, type AccountSum } from './sums/Account'
export { Ledger, type LedgerColumn } from './ledger/Ledger'
export { ActionBar } from './sums/ActionBar'
export { Tally } from './sums/Tally'

export { Chunks } from './tables/Chunks'
export { Table, type Column, type TableProps } from './tables/Table'
export { usePageOf } from './tables/usePageOf'
export type { Group } from './tables/Groups'
export { Pages } from './tables/Pagination'
export { Bars, Goal, ShareBar, Stars } from './figures/Bars'
export { Pieces, Steps } from './figures/Steps'
export { Chart, type Point } from './charts/Chart'
export type { Sort } from './tables/sorting'

export {
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from './floating/Dialog'
export { useFocusReturn } from './floating/focusReturn'
export { PreparedDialog } from './floating/PreparedDialog'
export { useLast } from './floating/useLast'
export {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogDescription,
  AlertDialogFooter,
  AlertDialogHeader,
  AlertDialogTitle,
  AlertDialogTrigger,
} from './floating/AlertDialog'
export { ask, confirm, ConfirmHost, type Question } from './floating/confirm'
export { Drawer, DrawerContent, Sheet, SheetClose, SheetContent, SheetTrigger } from './floating/Sheet'
export { Popover, PopoverContent, PopoverTrigger } from './floating/Popover'
export { Tooltip, TooltipContent, TooltipProvider, TooltipTrigger } from './floating/Tooltip'
export {
  ActionMenu,
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuLink,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
  MenuAt,
} from './floating/Menu'

export { notify, toast, useToast, type TitledNotice } from './messages/notify'
export { NotifyToaster, StandingNotice, Toaster } from './messages/Toasters'
export {
  Alert,
  AlertDescription,
  AlertTitle,
  Badge,
  Banner,
  EmptyState,
  ErrorState,
  OfflineState,
  RefusedState,
  type Tone,
} from './messages/Messages'
export { Dot, Legend, Live } from './messages/Dot'
export { Matter, Matters } from './messages/Matters'
export { isMissingFile, partOfScreen } from './messages/part'
export { Loaded, Progress, Skeleton, SkeletonLines, Spinner, type QueryLike } from './messages/Loading'

export { HeaderExtras, PageHeader } from './layout/PageHeader'
export { PageTools, type PageBranch, type PageToolsProps } from './layout/PageTools'
export { Avatar, AvatarFallback, AvatarImage, Card, Figures, More, Section, Stat } from './layout/Section'
export { Prose } from './layout/Prose'
export { Split } from './layout/Split'
export { FullscreenButton } from './layout/FullscreenButton'
export { startInParts, useAfterFrame, useEndOfStart } from './layout/useAfterFrame'
export { passesFocusOn } from './layout/passesFocusOn'
export { useNear } from './layout/useNear'
export { useIsWide } from './layout/useIsWide'
export { useNow } from './layout/useNow'
export { useSaidAtRoot } from './layout/useSaidAtRoot'
export { useSettledPress } from './layout/useSettledPress'
export { useWholeWindow } from './layout/useWholeWindow'

export { KitTextsProvider, useKitTexts } from './texts/KitTexts'
export type { KitLanguage, KitTexts } from './texts/dictionary'
export { formatAmount, formatMoney, formatNumber, formatRate, formatSigned, formatWhole } from './numbers'
export { counted } from './counted'
export { matches } from './search'
export { cx } from './cx'
