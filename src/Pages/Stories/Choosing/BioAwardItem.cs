/*
 * Fills an item box with one award and, if it has been received, shows the received mark and grays
 * the box.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Stories;

/// <summary>One entry of a chapter's award, gray if it has been received.</summary>
public sealed class BioAwardItem : Component
{
    private static readonly Color gray = new(0.5f, 0.5f, 0.5f);

    public PropItemBox Box;
    public Node Received;

    public void Show(Util.CommonAwardItem thing, bool isReceived)
    {
        Box.InitAward(thing.Type, thing.Number, thing.Id, level: 1);
        Received.Active = Box.Icon!.Gray = isReceived;
        // These sprites change their look through the atlas instead of the Gray flag. Missing ones
        // are skipped.
        foreach (var sprite in (Sprite?[])[Box.Background, Box.Frame, Box.LegionType])
            sprite?.Atlas = WorldUIAtlasHelper.GetHeroInfoAtlas(isReceived);
        Box.Number?.Color = isReceived ? gray : Color.White;
    }
}
