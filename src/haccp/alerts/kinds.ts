/*
 * Gives an alert's type its translated name and its icon. The names cover short types and their
 * longer forms, such as 'expiry' and 'expiry_warning', each with its own entry.
 */
import { Bell, Bug, Clock, FileText, type LucideIcon, Thermometer } from 'lucide-react'
import type { TextKey } from '@/core/texts'

/** What an alert is about. */
export const alertTypes: Record<string, TextKey> = {
  temperature: 'haccp.temperature',
  temperature_high: 'haccp.temperatureHigh',
  temperature_low: 'haccp.temperatureLow',
  expiry: 'haccp.expiry',
  expiry_warning: 'haccp.expiryWarning',
  maintenance: 'haccp.maintenance',
  maintenance_due: 'haccp.maintenanceDue',
  ddd: 'haccp.ddd',
  ddd_service_due: 'haccp.dddServiceDue',
  document: 'haccp.document',
  document_expiry: 'haccp.documentExpiry',
  audit: 'haccp.audit',
  audit_scheduled: 'haccp.auditScheduled',
  custom: 'haccp.custom',
}

const icons: Record<string, LucideIcon> = { temperature: Thermometer, expiry: Clock, ddd: Bug, document: FileText }
/**
 * Looks the type up by its whole name; one without an entry in icons gets the bell.
 */
export const alertIcon = (type: string): LucideIcon => icons[type] ?? Bell
