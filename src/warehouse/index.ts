export { addStockProduct, fetchStockProducts, type StockProduct } from './stockProducts'
