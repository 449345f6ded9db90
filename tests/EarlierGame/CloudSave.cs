/*
 * Declares the dictionary and the marker of the cloud save under both sets of namespaces in which
 * they were stored, because a binary save carries the full names of its types. The
 * ObsoleteVersionable classes hold nothing: their name alone is the information.
 */
using System.Runtime.Serialization;

#pragma warning disable IDE0130 // The names are part of what is stored.

namespace Hollin.CloudData
{
    [Serializable]
    public class CloudDataDictionary : Dictionary<string, object?>
    {
        public CloudDataDictionary()
        {
        }

        /// <summary>
        /// Dictionary serializes itself through ISerializable, and a formatter calls this
        /// constructor to read one back.
        /// </summary>
        protected CloudDataDictionary(SerializationInfo info, StreamingContext context) : base(info, context)
        {
        }
    }
}

namespace Hollin.CloudData.Versioning
{
    [Serializable]
    public class ObsoleteVersionable;
}

namespace Ostrel.Modules.DataCloud2
{
    [Serializable]
    public class CloudDataDictionary : Hollin.CloudData.CloudDataDictionary;
}

namespace Ostrel.Modules.DataCloud2.Versioning
{
    [Serializable]
    public class ObsoleteVersionable;
}
