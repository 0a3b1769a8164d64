using Hufu.Engine;

namespace Hufu.Pages.Teams;

/// <summary>What the pages of teams do with their lists and buttons.</summary>
internal static class Widgets
{
    /// <summary>Fills a list anew with so many rows.</summary>
    public static void Show(this UIBetterWrapContent list, int count, bool fromStart = true)
    {
        list.MaxSize = count;
        if (fromStart)
        {
            list.ResetChildPosition();
            list.Node.GetInParents<ScrollView>()?.ResetToStart();
        }

        list.UpdateAllItem();
    }

    /// <summary>A button that looks grey still takes taps, so that it can say what is missing.</summary>
    public static void LookReady(this Button button, bool isReady, string look = "ButtonPrimary")
    {
        button.Frame!.SpriteName = isReady ? look : look + "Disabled";
        button.Label!.Alpha = isReady ? 1 : 0.6f;
    }

    /// <summary>Has at least so many copies of a template below a grid, and shows just so many.</summary>
    public static void ShowCopies<TCopy>(this List<TCopy> copies, int count, TCopy template, Grid grid)
        where TCopy : Component
    {
        while (copies.Count < count)
            copies.Add(template.Node.Clone(grid.Node).Get<TCopy>()!);
        for (var i = 0; i < copies.Count; i++)
            copies[i].Node.Active = i < count;
        grid.Reposition();
    }
}
