/*
 * Checks that a failed load of a hero's painting is not remembered, while a successful one is
 * shared with the synchronous call. The constructor adds the table rows that lead from the hero
 * class to the picture hero5. Load wraps the asynchronous call and steps frames until it has
 * answered.
 */
using System.IO.Compression;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Core.Tests;

public sealed class PictureTests : IDisposable
{
    /// <summary>
    /// One number serves as both the ID of the hero class and the ID of the painting.
    /// </summary>
    private const int Person = 5;

    private readonly GameFolder folder = new();

    public PictureTests()
    {
        PaintPaintTable.Instance.add(new PaintPaintData { ID = Person, PaintID = "hero5" });
        HeroHeroClassTable.Instance.add(new HeroHeroClassData { ID = Person, PaintID = Person });
    }

    public void Dispose()
    {
        AssetBundleManager.UnloadAssetBundle("resources");
        TableBase.ClearInstances();
        folder.Dispose();
    }

    [Fact]
    public void A_painting_that_could_not_be_loaded_is_tried_again()
    {
        Assert.Null(Load());
        // Until now there was no bundle. The archive is complete only once it is disposed, so the
        // block must end before the next load.
        using (var bundle = ZipFile.Open(Path.Combine(Utility.PackageFolder, "resources.bundle"), ZipArchiveMode.Create))
        using (var picture = bundle.CreateEntry("s_UI_CharacterPaint/hero5.png").Open())
            picture.Write(WebImageTests.Dot);
        var painting = Load();
        Assert.NotNull(painting);
        Assert.Same(painting, ResourceManager.getHeroPaintByClass(Person));
    }

    private static Texture? Load()
    {
        // A separate flag is needed because null is also a valid answer.
        var isDone = false;
        var painting = (Texture?)null;
        ResourceManager.getHeroPaintByClassAsync(Person, loaded =>
        {
            isDone = true;
            painting = loaded;
        });
        GameFolder.StepUntil(() => isDone);
        return painting;
    }
}
