namespace Tessaron.Define;

/// <summary>The heaps of gems that are sold for money.</summary>
public enum ShopGemItem { ShopGem150, ShopGem650, ShopGem1320, ShopGem2800, ShopGem5800, ShopGem9200, ShopGem16000 }
