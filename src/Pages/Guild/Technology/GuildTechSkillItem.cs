/*
 * Draws one technology from a GuildTechSkillWrapper and counts down its study. Refresh stores the
 * data, then sets the nodes, colours and texts that suit the state. While the state is Upgrading,
 * OnUpdate lowers remainTime in each update and redraws the bar. When the time runs out,
 * EndUpgradingState calls Refresh with the next level, which also stops the countdown.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Guild;

/// <summary>A technology with its level. While the player is studying it, a bar shows the progress to the next level.</summary>
public sealed class GuildTechSkillItem : Component
{
    /// <summary>Id of the effect that shortens the time for studying a technology.</summary>
    private const int StudyTime = 32;

    private static readonly Color white = Color.White;
    private static readonly Color grey = Color.Parse("7F7F7F");
    private static readonly Color gold = Color.Parse("FFD141");

    public Sprite IconBg;
    public Image Icon;
    public Label Name;
    public Label Level;
    public Label UpgradeLevel;
    public Label UpgradeLevelRight;
    public Node NormalGo;
    public Node UpgradingGo;
    public Node LockedGo;
    public Node NotOpenGo;
    public ProgressBar UpgradingProgress;
    public Label TimeLeft;
    /// <summary>
    /// These three labels are optional. Refresh skips those that are null.
    /// </summary>
    public Label? Description;
    public Label? NowEffect;
    public Label? NextEffect;

    /// <summary>
    /// Both times are in seconds and are set anew by each Refresh. Only remainTime changes in
    /// between.
    /// </summary>
    private float totalTime;
    private float remainTime;

    public GuildTechSkillWrapper Data { get; private set; } = new(0);

    /// <summary>Returns the seconds that the player needs to study the next level.</summary>
    public static float GetTotalTime(int id, int level)
    {
        // The sign of the effect doesn't matter: 0.2 and -0.2 both turn 600 seconds into 480.
        // Without a row for the next level, the result is 0.
        EffectData.Instance.GetBuffValueBuId(StudyTime, out var percent, out _);
        return (1 - Math.Abs(percent)) * (GuildTechTable.Instance.findByIDAndLevel(id, level + 1)?.CountDown ?? 0);
    }

    public void Refresh(GuildTechSkillWrapper data)
    {
        // Data must be set first, because RefreshByState and RefreshLevelInfo read it.
        Data = data;
        // An unstudied technology has level 0, so it takes its name and highest level from the row
        // for level 1.
        var row = GuildTechTable.Instance.findByIDAndLevel(data.ID, Math.Max(data.CurLevel, 1));
        Name.Text = Util._T(row?.Name ?? "");
        Icon.Texture = ResourceManager.getTexture($"UI_TechIcon/{data.ID}");
        RefreshByState();
        RefreshLevelInfo(row?.MaxLv ?? 0);
        Description?.Text = data.Description;
        NowEffect?.Text = data.NowEffect;
        NextEffect?.Text = data.NextEffect;
    }

    protected override void OnUpdate()
    {
        if (Data.State != GuildTechSkillState.Upgrading || remainTime <= 0)
            return;
        remainTime -= Time.RealDelta;
        ShowProgress();
        // This happens once per study, since the new data is no longer in the state Upgrading.
        if (remainTime <= 0)
            EndUpgradingState();
    }

    private void RefreshByState()
    {
        var state = Data.State;
        NormalGo.Active = state is GuildTechSkillState.Normal or GuildTechSkillState.Locked or GuildTechSkillState.MaxLevel;
        UpgradingGo.Active = state == GuildTechSkillState.Upgrading;
        LockedGo.Active = state == GuildTechSkillState.Locked;
        NotOpenGo.Active = state == GuildTechSkillState.NotOpen;
        var isGrey = state is GuildTechSkillState.Locked or GuildTechSkillState.NotOpen;
        Name.Color = isGrey ? grey : white;
        IconBg.Gray = isGrey;
        Icon.Gray = isGrey;
        totalTime = GetTotalTime(Data.ID, Data.CurLevel);
        remainTime = Data.RemainTime;
        ShowProgress();
    }

    private void ShowProgress()
    {
        // With 600 seconds in total and 150 left, the bar stands at 0.75. A total of 0 gives a
        // full bar and avoids a division by zero.
        UpgradingProgress.Value = totalTime > 0 ? (totalTime - remainTime) / totalTime : 1;
        // Rounding up keeps the clock at 1 until the last second is over.
        TimeLeft.SetClock((int)MathF.Ceiling(Math.Max(0, remainTime)));
    }

    private void RefreshLevelInfo(int maxLevel)
    {
        Level.Color = Data.State switch
        {
            GuildTechSkillState.Locked => grey,
            GuildTechSkillState.MaxLevel => gold,
            _ => white,
        };
        Level.Text = Data.State switch
        {
            GuildTechSkillState.Normal => Wording.Level(Data.CurLevel, maxLevel),
            GuildTechSkillState.Locked => Util._T("LOC_UI_CYCLEBATTLEUI_LOCKED"),
            GuildTechSkillState.MaxLevel => $"{Util._T("LOC_UI_GUILD_TECH_MAX_LEVEL")} {maxLevel}/{maxLevel}",
            _ => "",
        };
        UpgradeLevel.Text = Wording.Level(Data.CurLevel);
        UpgradeLevelRight.Text = $"{Data.CurLevel + 1}";
        UpgradeLevelRight.Color = gold;
    }

    /// <summary>Shows the new level as soon as the study ends. The server reports the same a moment later.</summary>
    private void EndUpgradingState()
    {
        // If MaxLv is 5, a study that ends at level 4 leads to MaxLevel, and one that ends at
        // level 3 leads to Normal. A missing row also gives Normal.
        var row = GuildTechTable.Instance.findByIDAndLevel(Data.ID, Data.CurLevel + 1);
        Refresh(new GuildTechSkillWrapper(
            Data.ID, row?.MaxLv == Data.CurLevel + 1 ? GuildTechSkillState.MaxLevel : GuildTechSkillState.Normal, Data.CurLevel + 1));
    }
}
