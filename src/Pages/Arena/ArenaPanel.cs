using Hufu.Engine;

namespace Hufu.Pages.Arena;

/// <summary>A window with a list inside the arena page. Its close button and its background close it.</summary>
public abstract class ArenaPanel : Component
{
    public Node CloseBtn;
    public Node Bg;
    public UIBetterWrapContent RowWrapContent;

    protected override void OnWake()
    {
        Events.Of(CloseBtn).Click.Set(Close);
        Events.Of(Bg).Click.Set(Close);
    }

    protected void Open<TRow>(int count, Action<TRow, int> fill)
        where TRow : Component
    {
        Node.Active = true;
        RowWrapContent.onUpdateItem = cell => fill(cell.trans.Get<TRow>()!, cell.actualIndex);
        Game.Ui.Lists.Show(RowWrapContent, count);
    }

    private void Close() => Node.Active = false;
}
