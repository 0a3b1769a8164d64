namespace Hufu.Pages.Maps;

/// <summary>The types of objectives, one per tab. Only <see cref="WorldObjectivesType.WorldObje_Target"/> has a page.</summary>
public enum WorldObjectivesType
{
    WorldObje_War,
    WorldObje_Communique,
    WorldObje_Target,
    WorldObje_Tendency,
}
