namespace Hufu.Pages.Maps;

/// <summary>
/// The types of objectives. Only <see cref="WorldObjectivesType.WorldObje_Target"/> is used. The other types have neither a tab nor a page.
/// </summary>
public enum WorldObjectivesType
{
    WorldObje_War,
    WorldObje_Communique,
    WorldObje_Target,
    WorldObje_Tendency,
}
