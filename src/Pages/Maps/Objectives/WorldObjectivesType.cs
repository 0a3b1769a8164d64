namespace Hufu.Pages.Maps;

/// <summary>The types of objectives, one per tab. Only the targets have a page.</summary>
public enum WorldObjectivesType
{
    WorldObje_War,
    WorldObje_Communique,
    WorldObje_Target,
    WorldObje_Tendency,
}
