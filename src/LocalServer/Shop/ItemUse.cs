using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Use of items from one stack. The items have already been taken from the bag. If the use is refused, the player gets them back.</summary>
/// <param name="Row">The kind of item.</param>
/// <param name="Number">How many are used.</param>
/// <param name="Request">The request, with the player's other choices.</param>
internal sealed record ItemUse(ItemPropData Row, uint Number, ReqUseItem Request);
