using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Play.Tests.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Play.Tests.Duel;

/// <summary>The sample ruler before a duel.</summary>
public abstract class DuelJourney : WorldJourney
{
    protected const int Easy = 90000;
    protected const int Hard = 90002;

    /// <summary>No luck can beat his first hero now.</summary>
    protected void MakeMighty() => Arrange(static ruler => ruler.Heroes.First().ExtraStrength = new HeroAttr { Lv = 200 });

    protected void Train(int enemy, int champion = 0)
    {
        MenuHelper.ShowVSChooseHeroPage(VSType.TRAINNING, enemy);
        game.PickChampion(champion);
        game.RideOut();
    }

    protected void Read(string key) => game.See(Util._T(key));
}
