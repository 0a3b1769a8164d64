using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A tap on something that can be seen and doesn't hear yet, because the next screen is on its way or a <see cref="PassingCover"/> lies above it.
/// A button shows at once that it was pressed. It has the tap as soon as it hears, if that is soon and nothing else stands there by then.
/// </summary>
internal sealed class EarlyTap
{
    /// <summary>After so many seconds nobody expects anything of it any more.</summary>
    private const double LongestWait = 2;

    /// <summary>Whoever lets go farther away has thought better of it.</summary>
    private const float Reach = 50;

    private readonly Dictionary<Label, string> words = [];
    private Node? thing;
    private PassingCover? cover;
    private int finger;
    private Vector2 place;
    private double since;
    private bool isUp;

    /// <summary>Whoever taps it once more while it is at work wants nothing new.</summary>
    public Node? LastPressed { get; set; }

    private ITouched? Pressable => thing.Alive()?.Get<Button>();

    public static bool IsForTaps(Node thing) => thing.Get<Events>() is { Click.IsEmpty: false } && thing.Get<HitArea>() is { IsWholeScreen: false };

    /// <param name="seen">What the player has tapped.</param>
    /// <param name="above">What has kept the tap away, if anything.</param>
    public void Begin(Node seen, PassingCover? above, TouchEvent touch)
    {
        if (!IsForTaps(seen) || seen == LastPressed || seen.Get<Button>() is { Disabled: true })
            return;
        thing = seen;
        cover = above;
        finger = touch.Finger;
        place = touch.Position;
        since = Time.RealNow;
        isUp = false;
        foreach (var label in LabelsBeside(seen))
            words[label] = label.Text;
        Pressable?.Pressed(place);
    }

    public void End(TouchEvent touch)
    {
        if (touch.Finger != finger)
            return;
        if (touch.Phase == TouchPhase.Cancelled || Vector2.Distance(touch.Position, place) > Reach)
            Forget();
        else
            isUp = true;
    }

    /// <summary>What the player does next counts more.</summary>
    public void Forget()
    {
        Pressable?.Released(isClick: false);
        thing = null;
        words.Clear();
    }

    /// <summary>What is to be tapped now, and where; null while it doesn't hear.</summary>
    public (Node Thing, Vector2 Place)? Take(Func<Node?, bool> isDeaf)
    {
        if (thing == null || !isUp)
            return null;
        var top = HitTest.At(place);
        var isSoon = Time.RealNow - since <= LongestWait;
        if (isSoon && isDeaf(top))
            return null;
        var isMeant = isSoon
            && top == thing
            && cover?.LeavesTo(top) != false
            && words.All(static word => word.Key.IsDestroyed || word.Key.Text == word.Value);
        Forget();
        return isMeant ? (top!, place) : null;
    }

    /// <summary>All that is written on its card, or on its line of a list: by the time that it hears, that may tell of something else.</summary>
    private static List<Label> LabelsBeside(Node thing)
    {
        var labels = new List<Label>();
        var alike = new List<Events>();
        for (var card = thing; card.Parent is { } above && card.Get<Panel>() == null; card = above)
        {
            alike.Clear();
            above.CollectInChildren(alike);
            if (!alike.Exists(other => other.Node != thing && other.Node.Name == thing.Name))
                continue;
            card.CollectInChildren(labels);
            break;
        }

        return labels;
    }
}
