using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>A series of pictures that explain something, shown one at a time. The book closes after the last one.</summary>
public sealed class GuideBook : Component
{
    private const float SlideSeconds = 0.2f;
    private const float SlideWay = 200;

    public Node[] TutorialPages;
    public Button CloseBtn;

    /// <summary>Returns to the previous picture. Hidden while the first picture is shown.</summary>
    public Button? LeftButton;

    private int index;

    public bool IsRead { get; private set; }

    public void Open()
    {
        IsRead = false;
        Node.Active = true;
        Turn(0);
        Node.GetOrAdd<Widget>().Alpha = 0;
        AlphaTween.Begin(Node, SlideSeconds, 1);
        Node.LocalPosition = Node.LocalPosition with { X = -SlideWay };
        Tween.Move(Node, Node.LocalPosition with { X = 0 }, SlideSeconds, local: true).Ease(Easing.InOutQuad).InRealTime();
    }

    public void Close() => Node.Active = false;

    /// <summary>Closes the book early.</summary>
    public void Skip() => Turn(TutorialPages.Length);

    protected override void OnWake()
    {
        CloseBtn.Click.Set(() => Turn(index + 1));
        LeftButton?.Click.Set(() => Turn(index - 1));
    }

    private void Turn(int page)
    {
        if (IsRead = page >= TutorialPages.Length)
        {
            Close();
            return;
        }

        index = page;
        for (var i = 0; i < TutorialPages.Length; i++)
            TutorialPages[i].Active = i == index;
        LeftButton?.Node.Active = index > 0;
    }
}
