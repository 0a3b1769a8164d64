using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Pages.Goals;

/// <summary>The paintings of the chapters.</summary>
internal static class ChapterLook
{
    private static readonly string[] places = ["hut_storm", "city_barrack", "city_mansion", "duel", "study", "banquet", "battle_siege", "throne"];

    public static Texture? Painting(LocalGoalChapterItem chapter) =>
        ResourceManager.getTexture(Const.ResourcePath.UI_CITY_BUILDING_BACKGROUND + places[Math.Max(0, chapter.ChapterId - 1) % places.Length]);
}
