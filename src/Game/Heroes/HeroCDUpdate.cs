/*
 * Recounts the remaining wait of the hero's class about once a second while a hero is set, and
 * hides the label when none is left.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Shows in a list how long the player must wait until a hero can teach again.</summary>
public sealed class HeroCDUpdate : Component
{
    public Label LeftTime;

    private HeroHeroData? hero;
    private float sinceRefresh;

    public bool IsHaveCD { get; private set; }

    public void InitHeroData(HeroHeroData varData)
    {
        hero = varData;
        UpdateCdTime();
    }

    public void UpdateCdTime()
    {
        var left = hero == null ? 0 : Util.GetHeroCdTime(hero.Class);
        LeftTime.Node.Active = IsHaveCD = left > 0;
        if (IsHaveCD)
            LeftTime.Text = Util.ConvertSecondToCdTime(left, showHour: true, showSecond: true);
    }

    protected override void OnUpdate()
    {
        // Adds up real time, and only once a hero is set. The sum must pass one second, so the
        // text isn't rebuilt every frame.
        if (hero == null || (sinceRefresh += Time.RealDelta) <= 1)
            return;
        sinceRefresh = 0;
        UpdateCdTime();
    }
}
