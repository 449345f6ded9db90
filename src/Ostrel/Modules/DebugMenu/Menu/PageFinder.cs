using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Ostrel.DebugSystem;

/// <summary>Finds every page that this program defines, also in libraries that are not loaded yet. It only looks for names
/// in the files: loading every class would take much longer.</summary>
internal static class PageFinder
{
    private static readonly string Library = typeof(PageFinder).Assembly.GetName().Name!;

    /// <summary>A new page of each class, in the order of their tabs.</summary>
    public static IEnumerable<DebugMenuPage> CreateAll() => Directory.EnumerateFiles(AppContext.BaseDirectory, "*.dll")
        .SelectMany(FindPages).Where(type => !type.IsAbstract && type != typeof(ExternalPage))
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

    private static List<Type> FindPages(string file)
    {
        using var image = new PEReader(File.OpenRead(file));
        if (!image.HasMetadata)
        {
            return [];
        }
        var names = image.GetMetadataReader();
        var name = names.GetString(names.GetAssemblyDefinition().Name);
        if (name != Library && !names.AssemblyReferences.Any(
            reference => names.StringComparer.Equals(names.GetAssemblyReference(reference).Name, Library)))
        {
            return [];
        }
        return names.TypeDefinitions.Where(type => IsPage(names, names.GetTypeDefinition(type).BaseType))
            .Select(type => Assembly.Load(name).ManifestModule.ResolveType(names.GetToken(type))).ToList();
    }

    /// <summary>Whether this base class is the one of pages, or has it as its own base class.</summary>
    private static bool IsPage(MetadataReader names, EntityHandle type) => type.Kind switch
    {
        HandleKind.TypeReference => names.StringComparer.Equals(
            names.GetTypeReference((TypeReferenceHandle)type).Name, nameof(DebugMenuPage)),
        HandleKind.TypeDefinition when !type.IsNil
            && names.GetTypeDefinition((TypeDefinitionHandle)type) is var definition =>
            names.StringComparer.Equals(definition.Name, nameof(DebugMenuPage)) || IsPage(names, definition.BaseType),
        _ => false,
    };
}
