using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>
/// Explains a battle page with one picture at a time. The last picture leads back to the first, and the book always opens on the first.
/// </summary>
public sealed class PictureBook : Component
{
    public Node[] Pictures;
    public Node Beside;
    public Button CloseButton;
    public Button LeftBtn;
    public Button RightBtn;
    public Label PageNumber;

    public event Action? Closed;

    public int CurrentIndex { get; private set; }

    public void Open()
    {
        Node.Active = true;
        Turn(-CurrentIndex);
    }

    protected override void OnWake()
    {
        Events.Of(Beside).Click.Set(Close);
        CloseButton.Click.Set(Close);
        LeftBtn.Click.Set(() => Turn(-1));
        RightBtn.Click.Set(() => Turn(1));
    }

    protected override void OnEnable() => MenuManager.Instance.WaysBack.Add(Close);

    protected override void OnDisable() => MenuManager.Existing?.WaysBack.Remove(Close);

    private void Close()
    {
        Node.Active = false;
        Closed?.Invoke();
    }

    private void Turn(int by)
    {
        CurrentIndex = (CurrentIndex + by + Pictures.Length) % Pictures.Length;
        for (var i = 0; i < Pictures.Length; i++)
            Pictures[i].Active = i == CurrentIndex;
        PageNumber.Text = $"{CurrentIndex + 1}/{Pictures.Length}";
    }
}
