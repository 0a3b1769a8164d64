using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Pages.Camp;
using Hufu.Pages.Duel;
using Hufu.Pages.Main;
using Hufu.Play.Tests.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Duel;

/// <summary>Base class of the tests about duels. The tests play as the sample ruler, an advanced player with prepared data.</summary>
public abstract class DuelJourney : WorldJourney
{
    /// <summary>Makes the player's first hero so strong that they can't lose.</summary>
    protected void MakeMighty() => Arrange(static ruler => ruler.Heroes.First().ExtraStrength = new HeroAttr { Lv = 200 });

    /// <summary>Takes all force from the heroes' blows, so that every duel goes on until its last clash.</summary>
    protected void MakeHarmless() => Arrange(static ruler =>
    {
        var rules = ruler.Realm.Tables.Get<VSRuleTable>();
        foreach (var rule in rules.filter(static _ => true))
        {
            rules.addOrReplace(row => row == rule, new VSRuleData
            {
                Player1Input = rule.Player1Input,
                Player1DeltaQi = rule.Player1DeltaQi,
                Player2Input = rule.Player2Input,
                Player2DeltaQi = rule.Player2DeltaQi,
            });
        }
    });

    /// <summary>Goes to the camp and chooses a training opponent.</summary>
    protected void ChooseTrainer(Func<CampVSUI, Component> opponent)
    {
        if (!IsUp(PAGE_CAMP))
            Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn);
        Tap(game.Await<CampUI>(PAGE_CAMP).VSButton);
        Tap(opponent(game.Await<CampVSUI>(PAGE_CAMP_VS)));
    }

    protected void Read(string key) => game.See(Util._T(key));
}
