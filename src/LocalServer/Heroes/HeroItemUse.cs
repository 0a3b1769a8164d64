using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Things of one stack that are used on a hero. They have left the bag; a refusal puts them back.</summary>
/// <param name="Hero">Who gets them.</param>
/// <param name="Row">What they are.</param>
/// <param name="Number">How many.</param>
/// <param name="Request">What else the player has chosen.</param>
/// <param name="Reply">Is filled by all the stacks of one request together.</param>
internal sealed record HeroItemUse(HeroInfo Hero, ItemPropData Row, uint Number, ReqHeroUseItem Request, HeroUserItemAck Reply);
