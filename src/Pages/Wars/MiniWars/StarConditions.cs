using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Pages.Wars;

/// <summary>What each star of a mini war asks for, and which are earned.</summary>
public sealed class StarConditions : Component
{
    public Sprite[] Marks;
    public Label[] Words;

    public static string Star(uint earned, int place) => (earned >> place & 1) == 1 ? "StarOn" : "StarOff";

    /// <param name="earned">A bit for each condition.</param>
    public void Show(RaidPeripheryLevelData level, uint earned)
    {
        var ids = level.Conditions.Split(';');
        foreach (var (place, words) in Words.Index())
        {
            var star = int.TryParse(ids.ElementAtOrDefault(place), CultureInfo.InvariantCulture, out var id) ? MiniWorldWarStarTable.Instance.findById(id) : null;
            words.Node.Active = Marks[place].Node.Active = star != null;
            words.Text = star == null ? "" : Util.Fill(star.Docs, star.Param);
            Marks[place].SpriteName = Star(earned, place);
        }
    }
}
