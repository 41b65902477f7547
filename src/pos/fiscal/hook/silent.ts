/** Of a printer that gives no reason. */
export const SILENT = 'Drukarka nie odpowiada. Sprawdź, czy jest włączona i podłączona do sieci.'
