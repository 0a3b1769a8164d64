using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Shop;

/// <summary>Things of one stack that a ruler uses. They have left the bag; a refusal puts them back.</summary>
/// <param name="Row">What they are.</param>
/// <param name="Number">How many.</param>
/// <param name="Request">What else the player has chosen.</param>
internal sealed record ItemUse(ItemPropData Row, uint Number, ReqUseItem Request);
