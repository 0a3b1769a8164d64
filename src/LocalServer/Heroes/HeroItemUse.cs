using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Items of one kind that the player uses on a hero.</summary>
/// <param name="Row">The kind of item.</param>
/// <param name="Reply">The reply to the player. All items in the request share this reply, so keep the values that earlier items have set.</param>
internal sealed record HeroItemUse(HeroInfo Hero, ItemPropData Row, uint Number, ReqHeroUseItem Request, HeroUserItemAck Reply);
