/*
 * Replays a gain backwards and then forwards: the hero or player already holds the values from
 * after the battle, so Begin asks ExpGain.Before for the starting level and points and shows
 * those. startGainExpAnimation then fills the bar from there to the present values, one level at a
 * time. An init method for a player or an ally must therefore run before the animation. The field
 * span always belongs to the level on display, and the bar, the numbers and the animation all read
 * it. Enemies get only an icon, a name and a level, so the nullable parts may be missing from
 * their rows.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Battle;

/// <summary>Shows how much experience a hero or the player has gained in a battle. The bar fills up level by level.</summary>
public sealed class BattleResultHeroInfo : Component
{
    /// <summary>
    /// Experience points that the bar gains per second. The bar is faster for large gains, so that it never takes longer than <see
    /// cref="LongestSeconds"/>.
    /// </summary>
    private const float EXP_INC_SPEED = 200;

    private const float LongestSeconds = 1.5f;
    private const float PopScale = 1.2f;
    private const float PopSeconds = 0.1f;

    public Image Icon;
    public Label Level;
    public Label? Name;
    public ProgressBar? Exp;
    public Label? ExpNum;
    public Label? ExpGain;
    public Label? PropertyUp;

    private Func<int, int> spanOf;
    private ExpGain way;
    private int span;

    public void initPlayer(PlayerData player, int expGain)
    {
        ResourceManager.getPlayerIcon(player.PlayerIcon, SetIcon);
        ExpGain!.Text = GainOf(expGain);
        Begin(player.PlayerLevel, player.PlayerExp, expGain, getPlayerLevelExp);
    }

    public void initAlly(LocalHeroData hero, HeroGainData gain)
    {
        ResourceManager.getHeroIconById(hero.BaseHeroData.ID, SetIcon);
        Name!.Text = HeroTexts.Name(hero);
        // The index in props is cast straight to the attribute type, so the order in which
        // HeroGainData.Of fills the array decides which name each number gets. Attributes without
        // a gain add no text.
        PropertyUp!.Text = string.Concat(gain.props.Select(static (trained, attribute) => trained > 0
            ? $"{Util.sGetHeroPropertyName((DoQuestAwardType)attribute)}{Util._T("LOC_UI_BATTLERESULTHEROINFO_TRAIN")}{trained} "
            : ""));
        ExpGain!.Text = gain.exp > 0 ? GainOf(gain.exp) : Util._T("LOC_UI_COMMON_EXP");
        Begin(hero.HeroLevel, hero.HeroExp, gain.exp, getHeroLevelExp);
    }

    public void initEnemy(LocalHeroData hero)
    {
        Icon.Texture = ResourceManager.getHeroIconByPaintId(hero.BaseHeroData.PaintID);
        Name!.Text = HeroTexts.Name(hero);
        Level.Text = Wording.Level(hero.HeroLevel);
    }

    public GameTask startGainExpAnimation() => StartTask(Run());

    private static string GainOf(int exp) => $"{Util._T("LOC_UI_BATTLERESULTHEROINFO_EXP")}{exp}";

    /// <summary>
    /// The row of the next level holds the points needed to reach it. The highest level has no next
    /// row, so it uses the last row of the table.
    /// </summary>
    private static int getHeroLevelExp(int level) => (HeroLevelUpTable.Instance.findByLevel(level + 1) ?? LastOf(HeroLevelUpTable.Instance)).Exp;

    private static int getPlayerLevelExp(int level) => (PlayerLevelUpTable.Instance.findByLevel(level + 1) ?? LastOf(PlayerLevelUpTable.Instance)).Exp;

    private static TRow LastOf<TRow>(Table<TRow> table)
        where TRow : class => table.row(table.NumRows - 1);

    private void SetIcon(Texture? icon) => Icon.Alive()?.Texture = icon;

    /// <summary>
    /// For example, level 3 with 20 points after a gain of 50, where level 2 spans 100, starts the
    /// bar at level 2 with 70/100. The level must be set before the points, because setLevelUI
    /// updates the span that setExpUI divides by.
    /// </summary>
    private void Begin(int level, int exp, int gain, Func<int, int> spans)
    {
        spanOf = spans;
        way = Battle.ExpGain.Before(level, exp, gain, spans);
        setLevelUI(way.LevelFrom);
        setExpUI(way.ExpFrom);
    }

    private IEnumerator<Wait> Run()
    {
        // A gain of 100 runs at 200 points per second and takes 0.5 seconds; a gain of 600 runs at
        // 400 and takes 1.5.
        var speed = Math.Max(EXP_INC_SPEED, way.Increase / LongestSeconds);
        for (var level = way.LevelFrom; level <= way.LevelTo && way.Increase > 0; level++)
        {
            setLevelUI(level);
            if (level > way.LevelFrom)
                Pop();
            var from = level == way.LevelFrom ? way.ExpFrom : 0;
            // The span is already that of this level, because setLevelUI has just run. Levels
            // passed on the way fill up completely, and the last one stops at the final points.
            var to = level == way.LevelTo ? way.ExpTo : span;
            yield return Wait.For(Tween.Value(from, to, (to - from) / speed, exp => setExpUI((int)exp), Node).Ease(Easing.Linear));
        }
    }

    private void Pop()
    {
        Level.Node.LocalScale = new Vector3(PopScale);
        Tween.Scale(Level.Node, Vector3.One, PopSeconds);
    }

    private void setLevelUI(int level)
    {
        span = spanOf(level);
        Level.Text = Wording.Level(level);
    }

    private void setExpUI(int exp)
    {
        // A span below 1 shows a full bar and avoids a division by zero.
        Exp!.Value = span < 1 ? 1 : Math.Clamp((float)exp / span, 0, 1);
        ExpNum!.Text = $"{exp}/{span}";
    }
}
