<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.8" name="deep_halls" tilewidth="24" tileheight="24" tilecount="760" columns="40">
 <image source="deep_halls.png" width="960" height="456"/>
 <tile id="32"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="32" duration="250"/><frame tileid="33" duration="250"/></animation></tile>
 <tile id="34"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="34" duration="250"/><frame tileid="35" duration="250"/></animation></tile>
 <tile id="72"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="72" duration="250"/><frame tileid="73" duration="250"/></animation></tile>
 <tile id="74"><properties><property name="coll" value="Overlay"/></properties><animation><frame tileid="74" duration="250"/><frame tileid="75" duration="250"/></animation></tile>
 <tile id="120"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="661"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="662"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="663"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="701"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="701" duration="250"/><frame tileid="704" duration="250"/></animation></tile>
 <tile id="702"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="703"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="703" duration="250"/><frame tileid="706" duration="250"/></animation></tile>
 <tile id="741"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="741" duration="250"/><frame tileid="744" duration="250"/></animation></tile>
 <tile id="742"><properties><property name="coll" value="Block"/></properties></tile>
 <tile id="743"><properties><property name="coll" value="Block"/></properties><animation><frame tileid="743" duration="250"/><frame tileid="746" duration="250"/></animation></tile>
</tileset>
