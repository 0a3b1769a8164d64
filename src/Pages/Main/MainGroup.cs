using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>A group of the main screen's entries. Its button tells the most urgent of what waits behind it.</summary>
public sealed class MainGroup : ButtonGroup
{
    private const float Rim = 36;

    /// <summary>The plate below the entries.</summary>
    public Sprite Ground;

    public ButtonRow Row;

    private readonly List<MainButton> entries = [];
    private MainButton sign;

    /// <summary>A lesson shows one of its entries on its own page.</summary>
    protected override bool IsAwaited
    {
        get
        {
            for (var i = 0; i < Row.Entries.Count; i++)
            {
                if (Row.Entries[i].Parent != Row.Node)
                    return true;
            }

            return false;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        Row.Node.CollectInChildren(entries, includeInactive: true);
        sign = Opener.Node.Get<MainButton>()!;
    }

    /// <summary>What opens the tray, or changes its entries, may come late in a frame.</summary>
    protected override void OnLateUpdate()
    {
        var hasNews = false;
        var isQuiet = true;
        var isNew = false;
        foreach (var entry in entries)
        {
            if (!entry.Node.Active)
                continue;
            hasNews |= entry.Tip.Active;
            isQuiet &= entry.IsQuiet || !entry.Tip.Active;
            isNew |= entry.FuncOpenTip.Active;
        }

        sign.HasNews = hasNews;
        sign.IsQuiet = isQuiet;
        sign.FuncOpenTip.Active = isNew;
        FitGround();
    }

    private void FitGround()
    {
        var width = Row.Pitch * Row.Taken + Rim;
        if (Ground.Width == width)
            return;
        Ground.Width = width;
        Ground.Node.LocalPosition = new Vector3((Row.Pitch - width + Rim) / 2, Ground.Node.LocalPosition.Y, 0);
    }
}
