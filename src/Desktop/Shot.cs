using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Design;
using Hufu.Game.Ui;

namespace Hufu.Desktop;

/// <summary>Draws one page, part or scene with sample texts into a picture, without a screen.</summary>
internal static class Shot
{
    private const double FrameSeconds = 1 / 30.0;

    public static int Take(Options options)
    {
        using var screen = new Offscreen(Pick(options.Width, (int)Screen.Width), Pick(options.Height, (int)Screen.Height));
        AssetBundleManager.Initialize();
        DesignDataLoader.Initialize(new BundleTableSource());
        InterfaceContent.Load();
        try
        {
            PagePreview.ShowGround(options.Shot!);
            Frame.Step(FrameSeconds);
            PagePreview.Build(options.Shot!);
        }
        catch (LayoutFault fault)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }

        for (var i = 0; i < 3; i++)
            Frame.Step(FrameSeconds);
        Screenshot.Save(options.ShotFile);
        return 0;
    }

    private static int Pick(int asked, int usual) => asked > 0 ? asked : usual;
}
