using System.Reflection;

namespace Ostrel.DebugSystem;

/// <summary>Finds every page that this program defines.</summary>
internal static class PageFinder
{
    /// <summary>A new page of each class, in the order of their tabs.</summary>
    public static IEnumerable<DebugMenuPage> CreateAll() => FindAssemblies().SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(DebugMenuPage)) && !type.IsAbstract && type != typeof(ExternalPage))
        .OrderBy(type => type.GetCustomAttribute<DebugPageOrderAttribute>()?.Order ?? int.MaxValue)
        .ThenBy(type => type.Name, StringComparer.OrdinalIgnoreCase)
        .Select(Create).OfType<DebugMenuPage>();

    /// <summary>None when it fails: the others are there all the same.</summary>
    private static DebugMenuPage? Create(Type type)
    {
        try
        {
            var page = (DebugMenuPage)Activator.CreateInstance(type)!;
            return page.ShouldCreatePage ? page : null;
        }
        catch (Exception exception)
        {
            Debug.LogException(new InvalidOperationException($"The debug menu goes without {type.Name}", exception));
            return null;
        }
    }

    /// <summary>This library and all that use it, loaded or not yet.</summary>
    private static HashSet<Assembly> FindAssemblies()
    {
        var library = typeof(PageFinder).Assembly;
        var found = new HashSet<Assembly> { library };
        var loaded = AppDomain.CurrentDomain.GetAssemblies();
        var waiting = new Queue<Assembly>(loaded.Where(assembly => !assembly.IsDynamic));
        while (waiting.TryDequeue(out var assembly))
        {
            var references = assembly.GetReferencedAssemblies();
            if (references.Any(reference => reference.Name == library.GetName().Name) && found.Add(assembly))
            {
                references.Where(ShipsWithProgram).Select(Assembly.Load).ToList().ForEach(waiting.Enqueue);
            }
        }
        return found;
    }

    /// <summary>What comes with .NET has no pages, and takes long to load.</summary>
    private static bool ShipsWithProgram(AssemblyName assembly) =>
        File.Exists(Path.Combine(AppContext.BaseDirectory, assembly.Name + ".dll"));
}
