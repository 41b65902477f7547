/*
 * Maps the ids of packages and add-ons to their icons, apart from the catalogue, which thereby
 * stays plain data without a dependency on the icon library.
 */
import {
  Building2,
  Gift,
  Globe,
  type LucideIcon,
  MonitorSmartphone,
  QrCode,
  Star,
  Thermometer,
  Truck,
  UsersRound,
  UtensilsCrossed,
  Wallet,
  Wrench,
} from 'lucide-react'

/**
 * Keys have to equal the package ids in the catalogue. With `string` as the key type, the compiler
 * does not report a package that has no entry.
 */
export const PACKAGE_ICONS: Record<string, LucideIcon> = {
  employees: UsersRound,
  finance: Wallet,
  haccp: Thermometer,
  google_reviews: Star,
  equipment_contracts: Wrench,
  pos: MonitorSmartphone,
  complete: UtensilsCrossed,
}

/**
 * The same rule for the add-on ids: a new add-on needs a row here too.
 */
export const ADDON_ICONS: Record<string, LucideIcon> = {
  loyalty_program: Gift,
  qr_menu: QrCode,
  delivery_integration: Truck,
  franchise: Building2,
  extra_pos_station: MonitorSmartphone,
  extra_google_profile: Globe,
  extra_employee_pack: UsersRound,
}
