using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using Challenge = Hufu.Game.State.LocalHeroChallengeData.EventData;

namespace Hufu.Game.World;

/// <summary>The label above a challenger: portrait, kind of challenge and remaining time.</summary>
public sealed class HeroChallengeLabel : WorldLabel
{
    private const string LeftTime = "LOCAL_UI_WORLD_HERO_CHALLENGE_MODEL_LEFT_TIME";

    public Node Touch;
    public Image Face;
    public Label Name;
    public Sprite Icon;
    public Label Time;

    private Challenge? challenge;

    /// <summary>Returns the icon for a type of challenge: a duel, a battle or a question.</summary>
    public static string SetType(int type) => type switch
    {
        0 => "HeroChallenge_OvoIcon",
        1 => "HeroChallenge_WarIcon",
        2 => "HeroChallenge_AnswerIcon",
        _ => "",
    };

    public void Show(Challenge told)
    {
        challenge = told;
        if (HeroHeroTable.Instance.findByClass(told.HeroClass) is { } hero)
        {
            Face.Texture = ResourceManager.getHeroIconByPaintId(hero.PaintID);
            Name.Text = Util._T(hero.Name1);
            Icon.SpriteName = SetType(told.Type);
        }

        Events.Of(Touch).Click.Set(() => WorldClickOperationManager.OnWorldObjectClick(
            () => MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_HERO_CHALLENGE, told),
            WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.HERO_CHALLENGE, told.Id)));
        Time.Text = Util.Fill(LeftTime, "--:--:--");
        ShowTime();
    }

    /// <summary>Updates the countdown, unless the challenge is locked.</summary>
    public void ShowTime()
    {
        if (!challenge!.Lock)
            Time.SetClock((int)Math.Max(0, Util.GetLeftTime(challenge.OverTime)), Util._T(LeftTime));
    }
}
