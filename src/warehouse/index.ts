export { addStockProduct, fetchStockProducts, type StockProduct } from './stockProducts'
export type { PickedLine } from './stock/picker/pickedLine'
export { WarehouseProductPicker } from './stock/picker/WarehouseProductPicker'
