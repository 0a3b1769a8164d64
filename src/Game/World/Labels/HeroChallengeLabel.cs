using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using Challenge = Hufu.Game.State.LocalHeroChallengeData.EventData;

namespace Hufu.Game.World;

/// <summary>The face of a challenger over his figure, with what he asks for and how long he waits.</summary>
public sealed class HeroChallengeLabel : WorldLabel
{
    public Node Touch;
    public Image Face;
    public Label Name;
    public Sprite Icon;
    public Label Time;

    private Challenge? challenge;

    /// <summary>The sign of a duel, a battle or a question.</summary>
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
            (Face.Texture, Name.Text, Icon.SpriteName) = (ResourceManager.getHeroIconByPaintId(hero.PaintID), Util._T(hero.Name1), SetType(told.Type));
        Events.Of(Touch).Click.Set(() => MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_HERO_CHALLENGE, told));
        ShowTime();
    }

    public void ShowTime()
    {
        var left = challenge!.Lock ? "--:--:--" : Util.ConvertSecondToCdTime((int)Math.Max(0, Util.GetLeftTime(challenge.OverTime)), true, true);
        Time.Text = Util.Fill("LOCAL_UI_WORLD_HERO_CHALLENGE_MODEL_LEFT_TIME", left);
    }
}
