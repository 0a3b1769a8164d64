namespace Hufu.Pages.Maps;

/// <summary>The kinds of tab above the objectives. Only the targets have a page.</summary>
public enum WorldObjectivesType
{
    WorldObje_War,
    WorldObje_Communique,
    WorldObje_Target,
    WorldObje_Tendency,
}
