using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>
/// The prologue: the fall of the empire, told on a black screen, in front of a painting and on a map where territories and heroes appear and
/// disappear. The player continues with taps. It can only be played once.
/// </summary>
public sealed class StoryUI : GoSingleton<StoryUI>
{
    private const float ArrowWay = 10;
    private const float ArrowSeconds = 0.2f;
    private const float ArrowBehindText = 26;

    private const float TextHoldSeconds = 1;

    public Node ColliderNext;
    public Sprite SpriteMask;
    public Label LabelIntro;

    /// <summary>Picture of a palace behind the first text. It is hidden for the rest of the prologue.</summary>
    public Node Palace;

    public Node Title1;
    public Node TitleBackground1;
    public Node Background1;
    public Node SpriteStoryMiniMap;
    public Label LabelContent;
    public Node SpriteMessageBG;

    /// <summary>Shown after the last letter of the text while the story waits for a tap.</summary>
    public Node NextGroupArrow;
    public Node NextArrow;
    public Node SpriteStoryMap;
    public Label StoryContent;
    public Widget[] SpriteArea;
    public Widget[] SpriteHero;

    /// <summary>Seconds until the next letter of a text appears.</summary>
    public float IntroUpdateInterval = 0.1f;

    private SequenceAction? mMainStoryAction;

    private Node[] TitleScene => [Title1, TitleBackground1, Background1, SpriteStoryMiniMap, LabelContent.Node];

    private Node[] MapScene => [SpriteStoryMap, StoryContent.Node];

    /// <summary>Starts the prologue. The returned task ends when the prologue ends.</summary>
    public GameTask start()
    {
        return StartTask(Play());

        IEnumerator<Wait> Play()
        {
            var script = mMainStoryAction!;
            script.start(static () => Log.Info("story done"));
            while (!script.isDone())
                yield return Wait.Frame;
        }
    }

    protected override void _init()
    {
        var rest = NextArrow.LocalPosition;
        Tween.Move(NextArrow, rest - new Vector3(0, ArrowWay, 0), ArrowSeconds, local: true).Repeat(TweenLoop.PingPong).InRealTime();
        Show(false, [.. TitleScene, .. MapScene, NextGroupArrow, SpriteMessageBG]);
        foreach (var picture in (Widget[])[.. SpriteArea, .. SpriteHero])
            picture.Alpha = 0;
        mMainStoryAction = Write();
    }

    /// <summary>Continues the story. The story pauses while the player is asked whether to skip it.</summary>
    protected override void OnUpdate()
    {
        if (MenuManager.Instance.IsTaken(Const.Menu.PAGE_MESSAGEBOX_CONFIRM))
            return;

        // After a long frame, update the story several times, because each update writes at most one letter of the text.
        for (var left = Time.RealDelta; left > 0; left -= IntroUpdateInterval)
            mMainStoryAction?.update(Math.Min(left, IntroUpdateInterval));
    }

    private static void Show(bool isShown, params ReadOnlySpan<Node> nodes)
    {
        foreach (var node in nodes)
            node.Active = isShown;
    }

    private static StoryAction Seq(params StoryAction[] steps) => new SequenceAction(steps);

    private static StoryAction Par(params StoryAction[] steps) => new ParallelAction(steps);

    private static FadeAction Appear(Widget picture, float seconds = 1) => new(seconds, picture, fadeIn: false);

    private static FadeAction Vanish(Widget picture, float seconds = 1) => new(seconds, picture, fadeIn: true);

    private FadeAction Darken(float seconds) => Appear(SpriteMask, seconds);

    private FadeAction Lighten(float seconds) => Vanish(SpriteMask, seconds);

    private TypeWriterAction Type(Label label, int text) => new(IntroUpdateInterval, label, $"LOC_STORY_{text}", ColliderNext);

    private WaitInputAction Pause() => new(ColliderNext, TextHoldSeconds);

    private StoryAction Tap() => Seq(
        new ImmediateAction(() => NextGroupArrow.Position = StoryContent.Node.ToWorld(new Vector3(StoryContent.End.X + ArrowBehindText, StoryContent.End.Y, 0))),
        new WaitInputAction(ColliderNext, nextSign: NextGroupArrow));

    /// <summary>Returns an area of the map.</summary>
    /// <param name="number">Number of the area, from 1.</param>
    private Widget Area(int number) => SpriteArea[number - 1];

    /// <summary>Returns the picture of a hero.</summary>
    /// <param name="number">Number of the hero in order of appearance, from 1.</param>
    private Widget Hero(int number) => SpriteHero[number - 1];

    private SequenceAction Write() => new(
        Lighten(0.1f),
        Type(LabelIntro, 1),
        Pause(),
        Darken(3),
        new ImmediateAction(GoToTitle),
        Lighten(2),
        Type(LabelContent, 2),
        Pause(),
        Darken(2),
        new ImmediateAction(GoToMap),
        Lighten(2),
        Par(Seq(Appear(Area(1)), Appear(Hero(1)), Appear(Hero(2))), Type(StoryContent, 3)),
        Tap(),
        Type(StoryContent, 4),
        Tap(),
        Par(Vanish(Area(1)), Vanish(Hero(1)), Vanish(Hero(2)), Vanish(StoryContent)),
        Type(StoryContent, 5),
        Tap(),
        Vanish(StoryContent, 0.5f),
        Par(Seq(Appear(Hero(3)), Appear(Hero(4))), Type(StoryContent, 6)),
        Tap(),
        Par(Seq(Vanish(Hero(4), 0.5f), Appear(Hero(5)), Appear(Hero(6))), Type(StoryContent, 7)),
        Tap(),
        Par(Seq(Par(Vanish(Hero(5), 0.5f), Vanish(Hero(6), 0.5f)), Appear(Hero(7))), Type(StoryContent, 8)),
        Tap(),
        Par(
            Seq(
                Par(Vanish(Hero(3), 0.5f), Vanish(Hero(7), 0.5f)),
                Appear(Area(2)), Appear(Hero(8)),
                Appear(Area(3)), Appear(Hero(9)),
                Appear(Area(4)), Appear(Hero(10)),
                Appear(Area(5)), Appear(Hero(11)),
                Appear(Area(1)), Appear(Hero(12))),
            Seq(Type(StoryContent, 9), Tap(), Type(StoryContent, 10))),
        Tap(),
        Darken(2),
        new ImmediateAction(LeaveMap),
        Lighten(0.1f),
        Type(LabelIntro, 11),
        Darken(2));

    private void GoToTitle()
    {
        LabelIntro.Text = "";
        Palace.Active = false;
        Show(true, [.. TitleScene, SpriteMessageBG]);
    }

    private void GoToMap()
    {
        Show(false, TitleScene);
        Show(true, MapScene);
    }

    private void LeaveMap()
    {
        Show(false, SpriteStoryMap, SpriteMessageBG);
        foreach (var picture in (Widget[])[.. SpriteArea, .. SpriteHero[7..]])
            picture.Alpha = 0;
        StoryContent.Text = "";
    }
}
