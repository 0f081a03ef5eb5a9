<?xml version="1.0" encoding="UTF-8"?>
<tileset version="1.8" name="steps" tilewidth="24" tileheight="24" tilecount="10" columns="10">
 <image source="steps.png" width="240" height="24"/>
</tileset>
