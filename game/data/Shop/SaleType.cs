/*
 * Sale state of a shop offer; one that never sets it counts as Regular, the zero value.
 */
namespace Tessaron.Data.Network;

public enum SaleType { Regular, Sale, Limited, SoldOut }
