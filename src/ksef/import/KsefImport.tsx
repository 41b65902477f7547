export default function KsefImport() {
  return null
}
