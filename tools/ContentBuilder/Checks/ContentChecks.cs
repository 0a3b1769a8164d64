
namespace Hufu.ContentBuilder.Checks;

/// <summary>Reads the whole content in the same way as the game, and reports mistakes that players would notice.</summary>
public static class ContentChecks
{
    public static IReadOnlyList<ContentFault> Run(string contentFolder)
    {
        var content = new Content(contentFolder);
        CellCheck.Run(content);
        KeyCheck.Run(content);
        ReferenceCheck.Run(content);
        FixedRowCheck.Run(content);
        TextCheck.Run(content);
        WorldCheck.Run(content);
        PictureCheck.Run(content);
        ArmsCheck.Run(content);
        ClipCheck.Run(content);
        return content.Faults;
    }
}
