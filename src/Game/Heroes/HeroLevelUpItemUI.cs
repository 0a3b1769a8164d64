/*
 * Works back from the hero's final level and experience to where they stood before the gain, then
 * plays the bar forward from there.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Heroes;

/// <summary>Animates a hero's gain of experience: the bar fills up once for every level gained, and each new level number pops in.</summary>
public sealed class HeroLevelUpItemUI : Component
{
    private const float BarsPerSecond = 0.5f;
    private const float PopSeconds = 0.2f;

    public Label Level;
    public Sprite Exp;
    public Image Icon;

    /// <param name="hero">The hero's data after they have gained the experience.</param>
    public void init(LocalHeroData hero, int expGain)
    {
        ResourceManager.getHeroIconById(hero.BaseHeroData.ID, icon => Icon.Alive()?.Texture = icon);
        // Ends a replay that is still running, so that two never drive the same bar.
        StopTasks();
        Tween.StopAll(Node);
        StartTask(Replay(hero.HeroLevel, hero.HeroExp, expGain));
    }

    /// <summary>
    /// The row of the next level holds the experience needed to leave this one. Without such a row
    /// the result is 0, which Share turns into a full bar.
    /// </summary>
    private static int Need(int level) => HeroLevelUpTable.Instance.findByLevel(level + 1)?.Exp ?? 0;

    private static float Share(int exp, int level) => Need(level) is > 0 and var need ? Math.Clamp((float)exp / need, 0, 1) : 1;

    private IEnumerator<Wait> Replay(int level, int exp, int gain)
    {
        var first = level;
        var had = exp - gain;
        // Example: level 5 with 30 experience after a gain of 100 gives -70. If level 4 needs 80,
        // the replay starts at level 4 with 10.
        while (had < 0 && first > 1)
            had += Need(--first);
        for (var shown = first; shown <= level; shown++)
        {
            Level.Text = HeroTexts.Number(shown);
            if (shown > first)
                MenuHelper.AddTweenScale(Level.Node, PopSeconds, new Vector3(2), Vector3.One);
            Exp.FillAmount = shown == first ? Share(had, shown) : 0;
            var run = Tween.Value(Exp.FillAmount, shown == level ? Share(exp, shown) : 1, 0, share => Exp.FillAmount = share, Node);
            // Holds back the next level until this bar has finished; a whole bar takes two
            // seconds.
            yield return Wait.For(run.AtSpeed(BarsPerSecond).Ease(Easing.Linear).InRealTime());
        }
    }
}
