using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>The atlases that contain the sprites of pages: one in color, and one with the same sprites in gray.</summary>
public static class WorldUIAtlasHelper
{
    public static Atlas UnlockedSkillAtlas => Atlas.Shared;

    public static Atlas LockedSkillAtlas => Atlas.Shared.GrayTwin;

    public static Atlas WorldHeroInfoAtlas => Atlas.Shared;

    public static Atlas WorldHeroInfoGrayAtlas => Atlas.Shared.GrayTwin;

    public static Atlas WorldMainAtlas => Atlas.Shared;

    public static Atlas WorldMainGrayAtlas => Atlas.Shared.GrayTwin;

    public static Atlas GuildCityListUIAtlas => Atlas.Shared;

    public static Atlas GuildCityListUIAtlasGray => Atlas.Shared.GrayTwin;

    /// <summary>The material that draws a picture in gray.</summary>
    public static Material TextuerGray => Material.Gray;

    public static Atlas GetHeroInfoAtlas(bool isGray) => isGray ? WorldHeroInfoGrayAtlas : WorldHeroInfoAtlas;

    public static Atlas GetWorldMainAtlas(bool isGray) => isGray ? WorldMainGrayAtlas : WorldMainAtlas;
}
