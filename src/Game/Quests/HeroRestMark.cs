using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Quests;

/// <summary>Covers a hero's picture with a countdown while the hero rests after a task.</summary>
public sealed class HeroRestMark : Component
{
    public Label CdTimeLabel;

    private LocalHeroData? hero;
    private bool isAdventure;
    private int shown;

    /// <summary>Returns how many seconds the hero still has to rest before the next task.</summary>
    /// <param name="isAdventure">Whether the next task is an adventure. Adventures have a rest period of their own.</param>
    public static int RestOf(LocalHeroData hero, bool isAdventure) => isAdventure ? hero.AdvCdTime : hero.CdTime;

    public void Show(LocalHeroData? resting, bool isAdv)
    {
        hero = resting;
        isAdventure = isAdv;
        shown = -1;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        var left = hero == null ? 0 : RestOf(hero, isAdventure);
        if (left == shown)
            return;
        shown = left;
        Node.Active = left > 0;
        CdTimeLabel.SetClock(left);
    }
}
